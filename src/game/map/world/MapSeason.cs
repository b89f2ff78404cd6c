namespace Brevant;

/// <summary>The part of the year in the country, by the player's date.</summary>
public enum MapSeason
{
    Spring,
    Summer,
    Autumn,
    Winter,
}

public static class MapSeasons
{
    public static MapSeason Now => Of((TimeManager.I?.CurrentTime ?? DateTime.Now).Month);

    /// <summary>Spring begins in March.</summary>
    public static MapSeason Of(int month) => (MapSeason)((month + 9) % 12 / 3);
}
