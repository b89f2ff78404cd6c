namespace Figures;

/// <summary>What people do while they talk in a story, a file for each move. Every one begins and ends as they wait, so any may follow any.</summary>
public static class TalkMotions
{
    const string Waiting = "wait";

    /// <summary>Moves with which a singer always smiles. In a talk they keep the current expression, since the speaker may be worried.</summary>
    static readonly string[] quiet = ["far", "you", "read", "grip", "listen", "count", "tell", "bow", "nod", "phone"];

    /// <summary>Beats a minute at which the game plays the moves. In the files a beat lasts one second.</summary>
    public const float Pace = 100;

    public static bool Knows(string word) => Catalogue.Find(word) is not null;

    /// <summary>The blend shape of the face that belongs to a move; empty when the move keeps the current expression.</summary>
    public static string Mood(string word) => quiet.Contains(word) ? "" : Catalogue.Find(word)!.Mood;

    /// <summary>True when the move repeats until another one begins.</summary>
    public static bool Repeats(string word) => word == Waiting || Catalogue.Find(word)!.Then == Then.Again;

    /// <summary>A model without meshes, with this one move as its clip.</summary>
    public static byte[] File(int performer, string word, string name)
    {
        var length = Catalogue.Find(word)!.Beats;
        var score = new Evening(performer, 1, default(Vector2))
            .Do(0, length, word)
            .Do(length, length + 4, Repeats(word) ? word : Waiting)
            .Write();
        var clip = Cut(score.Play(Evening.Body), length) with { Name = name };
        return GlbWriter.Bytes(new Model(name, Performer.Skeleton) { Clips = [clip] });
    }

    static Clip Cut(Clip clip, float length)
    {
        foreach (var track in clip.Tracks.Values)
        {
            Cut(track.Turns, length);
            Cut(track.Places, length);
            Cut(track.Sizes, length);
        }
        return clip;
    }

    static void Cut<T>(SortedDictionary<float, T> values, float length)
    {
        foreach (var time in values.Keys.Where(time => time > length + .001f).ToArray())
            values.Remove(time);
    }
}
