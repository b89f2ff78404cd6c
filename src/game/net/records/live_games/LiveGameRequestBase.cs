namespace Brevant.Net;

/// <summary>All requests of games inside lives name the live and the game in it.</summary>
[Serializable]
public class LiveGameRequestBase
{
    public int LiveId;

    /// <summary>The `Id` of its `LiveGameSetting`.</summary>
    public int LiveGameSettingId;
}

/// <summary>A played round.</summary>
[Serializable]
public class LiveGameScoredRequest : LiveGameRequestBase
{
    public int RoundSettingId;

    /// <summary>The answer or the score; each game has its own form.</summary>
    public string Result;

    /// <summary>The viewer took part, not only watched.</summary>
    public bool PlayedGame;
}

/// <summary>What a round brought.</summary>
[Serializable]
public class LiveGameScoredResponse : ResponseBase
{
    public LiveGameScoreBoard[] ScoreBoards;
    public int Point;
    public LiveGameResultStatus Status;
    public int TotalPoint;
}

/// <summary>What a game brought.</summary>
[Serializable]
public class LiveGamePointResponse : ResponseBase
{
    public int Point;
    public int TotalPoint;
}

/// <summary>The tabs of the shop that stay open during the game.</summary>
[Serializable]
public class LiveGameShopResponse : ResponseBase
{
    public int[] LiveShopCategoryList;
}

/// <summary>Points for the scores `FromScore` to `ToScore`.</summary>
[Serializable]
public class LiveGameScoreBoard
{
    public string Title;
    public int Point;
    public int FromScore;
    public int ToScore;
}

public enum LiveGameResultStatus
{
    Win = 1,
    Lose = 2,
    Draw = 3,
    None = 4,
}
