using Server;

namespace Testing;

/// <summary>Lets a test or a script have letters sent, on a path that only tools use.</summary>
static class Letters
{
    [Answers(ServerApi.SERVER_API_DEV_TEST_MAIL)]
    static void Send(Player player, Form form)
    {
        for (var i = form.Int("count"); i > 0; i--) Mail.Send(player, "MAIL_WELCOME", "MAIL_WELCOME_TEXT", ["No#1", 14], form.Text("things"));
    }
}
