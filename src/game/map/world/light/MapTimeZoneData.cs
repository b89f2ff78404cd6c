namespace Brevant;

/// When each part of the day begins and ends, in the order of `MapTimeZoneType`.
public class MapTimeZoneData : DataAsset
{
    public MapTimeZone[] TimeZone = [];

    /// Where a part of the story ends it is the hour of its scene.
    public StoryHour[] Story = [];

    [Serializable]
    public class StoryHour
    {
        public int MainEpisodeId;
        public MapTimeZoneType Type;

        /// The hour holds on the whole way to the place, not only near it.
        public bool IsOnWholeWay;
    }
}

/// A part of the day, with its first and its last second. One that ends before it starts never comes.
[Serializable]
public class MapTimeZone
{
    public MapTime Start = new();
    public MapTime End = new();
}

[Serializable]
public class MapTime
{
    public int Hour;
    public int Minute;
    public int Second;

    public int GetTotalSecond() => Hour * 3600 + Minute * 60 + Second;
}
