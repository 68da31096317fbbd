namespace Game;

// A message goes to one of two labels: the plain one shows brackets as they stand, the other one takes them for colours.
static class MessageLabels
{
    public static bool HasColours(string msg) => msg.Contains("[-]") || msg.Contains("[/");

    public static void Show(string msg, bool coloured, Label plain, Label markup)
    {
        plain.Object.Active = !coloured;
        markup.Object.Active = coloured;
        (coloured ? markup : plain).Text = msg;
    }

    // Managed texts write "NN" for a new line.
    public static string Lines(string msg) => msg.Replace("NN", "\n");
}
