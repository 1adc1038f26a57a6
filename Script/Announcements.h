// How the server's announcements are drawn into a scroll list, below what it holds. Both replies have the same shape.
#pragma once

class Message;
class UIScrollList;

// The board's: the text in paragraphs, which end at a run of font size 0, and a line after each announcement.
void drawAnnouncements(UIScrollList& list, const Message& reply, int titleSize);
// Those of the login: a row for each run.
void drawLoginAnnouncements(UIScrollList& list, const Message& reply, int titleSize);
