// Sounds. The stand-in writes each to the log.
#pragma once

class GameAudioManager {
public:
    static GameAudioManager* sharedManager();
    void playEffect(int soundId, bool loop = false, int third = 0);
    void preLoadEffect(int soundId);  // loads a monster skill's sound ahead of a fight
    void stopPlayBGM();               // stops the background music
};
