namespace LocalServers.Game;

/// What the town explains comes one at a time: the player has some minutes to try it out.
static class Lessons
{
    static readonly TimeSpan Between = TimeSpan.FromMinutes(5);

    /// False while it is too early for another.
    public static bool Begin(Call call)
    {
        if (call.Find<Given>() is { } last && call.Since(last.At) < Between)
            return false;
        Note(call);
        return true;
    }

    /// One comes by itself: the next waits.
    public static void Note(Call call) => call.Save(new Given { At = call.Now });

    [Serializable]
    class Given
    {
        public DateTime At;
    }
}
