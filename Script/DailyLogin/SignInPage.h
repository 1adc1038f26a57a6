// The monthly sign-in, the second tab of the login reward window.
#pragma once

void attachSignInPage();  // to the window's layout, with which it ends
