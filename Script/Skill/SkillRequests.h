// The skill requests that the player waits for. The host builds them, and drops the busy overlay with the reply.
#pragma once

int nextLevelOf(int skillId);

void askForNextLevel(int skillId);  // learns the skill, or upgrades it by one
void askForFigures(int skillId, int level);
void askForCurrentAndNextFigures(int skillId);  // at the top level only for the current ones
void askForOwnSkills();
