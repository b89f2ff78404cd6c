namespace Brevant;

/// <summary>When each part of the day begins and ends, in the order of `MapTimeZoneType`.</summary>
public class MapTimeZoneData : DataAsset
{
    public MapTimeZone[] TimeZone = [];

    /// <summary>Near the place where one of these parts of the story ends, it is the hour of its scene.</summary>
    public StoryHour[] Story = [];

    [Serializable]
    public class StoryHour
    {
        public int MainEpisodeId;
        public MapTimeZoneType Type;

        /// <summary>The hour holds on the whole way to the place, not only near it.</summary>
        public bool IsOnWholeWay;
    }
}

/// <summary>A part of the day, with its first and its last second. One that ends before it starts never comes.</summary>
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
