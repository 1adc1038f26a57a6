// Sounds and music.
#pragma once

class GameAudioManager {
public:
    static GameAudioManager* sharedManager();

    void playEffect(int soundId, bool loop = false, int third = 0);  // unknown ids are silent
    void preLoadEffect(int soundId);                                 // loads a monster skill's sound ahead of a fight
};
