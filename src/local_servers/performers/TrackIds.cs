namespace LocalServers.Performers;

/// <summary>The tracks that every live has.</summary>
static class TrackIds
{
    public const int Live = 1,
        Scene = 2,
        Sound = 3,
        Camera = 4,
        Chat = 5,
        GiftNotice = 6,
        Song = 7,
        Screen = 8,
        Crowd = 9,
        CallOffer = 10,
        Gate = 42,
        Notice = 43;

    public static int Of(int pellomaId) => 10 + pellomaId;

    public static int BalloonOf(int pellomaId) => 30 + pellomaId;

    public static int OfGift(int place) => 60 + place;

    /// <summary>What a gift shows over the whole stage.</summary>
    public static int OfSpectacle(int place) => 90 + place;

    /// <summary>Tracks of a question to all viewers, of the band that shows what is on, and of the plate with a performer's name.</summary>
    public const int Question = 45,
        Band = 46,
        NamePlate = 47;

    public const int Podium = 48,
        Film = 44;

    /// <summary>The track of a stage's curtain, or of what opens instead of one.</summary>
    public static int CurtainOf(int stageId) => 70 + stageId;

    public static int HeadbandOf(int pellomaId) => 80 + pellomaId;

    /// <summary>What is heard of a game that somebody really plays.</summary>
    public const int PlayedSounds = 49;

    /// <summary>The board of one of the live's first fans.</summary>
    public static int OfFan(int place) => 50 + place;

    public static int OfGame(int settingId) => 100 + settingId;

    /// <summary>What an act that begins at this tick puts on the stage. No other act has the same track: what was in a hand would stay there.</summary>
    public static int OfShow(int begin, int number) => 1_000_000 + begin * 20 + number;

    /// <summary>What a game puts on the stage.</summary>
    public static int OfThing(int number) => 200 + number;
}
