namespace LocalServers.Performers;

/// The camera's words, each from its moment on: "wide", or "near 2" for the second performer's mark. Where a game is shown on a screen: "screen", and "beside" with who plays.
sealed class CameraTable((int At, string Words)[] cuts, Vector2[] marks) : ICameraWork
{
    public Shot At(int time)
    {
        var cut = Math.Max(0, Array.FindLastIndex(cuts, cut => cut.At <= time));
        var words = cuts[cut].Words.Split(' ');
        var passed = Math.Max(0, time - cuts[cut].At) / 1000f;
        if (words[0] is "screen" or "beside")
        {
            var (x, away) = words[0] == "screen" ? (.7f, 4f) : (.1f, 5.6f);
            return new Shot(cut, new Vector3(x, 1.2f, away - passed * .02f), new Vector3(x, .75f, 0), 46);
        }
        if (words[0] != "near")
            return new Shot(cut, new Vector3(0, 1.26f, 5.3f - passed * .03f), new Vector3(0, .35f, 0), 46);
        // Fewer may sing than the song was staged for. Seen from the audience, a performer's left is on the right.
        var place = (int.Parse(words[1]) - 1) % marks.Length;
        var at = new Vector3(-marks[place].X, 0, marks[place].Y);
        return new Shot(cut, at + new Vector3(.2f - passed * .03f, 1.1f, 2.6f), at + new Vector3(0, .7f, 0), 40)
        {
            Follows = (place, at),
        };
    }
}
