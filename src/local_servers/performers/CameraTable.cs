namespace LocalServers.Performers;

/// The camera's words, each from its moment on: "wide", or "near 2" for the second performer's mark.
sealed class CameraTable((int At, string Words)[] cuts, Vector2[] marks) : ICameraWork
{
    public Shot At(int time)
    {
        var cut = Math.Max(0, Array.FindLastIndex(cuts, cut => cut.At <= time));
        var words = cuts[cut].Words.Split(' ');
        var passed = Math.Max(0, time - cuts[cut].At) / 1000f;
        if (words[0] != "near")
            return new Shot(cut, new Vector3(0, 1.26f, 5.3f - passed * .03f), new Vector3(0, .35f, 0), 46);
        // Seen from the audience, a performer's left is on the right.
        // With a smaller cast the last of them takes the picture.
        var mark = marks[Math.Min(int.Parse(words[1]), marks.Length) - 1];
        var at = new Vector3(-mark.X, 0, mark.Y);
        return new Shot(cut, at + new Vector3(.2f - passed * .03f, 1.1f, 2.6f), at + new Vector3(0, .7f, 0), 40);
    }
}
