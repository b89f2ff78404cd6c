namespace Brevant.Net;

/// All requests of games inside lives name the live and the game in it.
[Serializable]
public class LiveGameRequestBase
{
    public int LiveId;

    /// The `Id` of its `LiveGameSetting`.
    public int LiveGameSettingId;
}

/// A played round.
[Serializable]
public class LiveGameScoredRequest : LiveGameRequestBase
{
    public int RoundSettingId;

    /// The answer or the score; each game has its own form.
    public string Result;

    /// The viewer took part, not only watched.
    public bool PlayedGame;
}

/// What a round brought.
[Serializable]
public class LiveGameScoredResponse : ResponseBase
{
    public LiveGameScoreBoard[] ScoreBoards;
    public int Point;
    public LiveGameResultStatus Status;
    public int TotalPoint;
}

/// What a game brought.
[Serializable]
public class LiveGamePointResponse : ResponseBase
{
    public int Point;
    public int TotalPoint;
}

/// The tabs of the shop that stay open during the game.
[Serializable]
public class LiveGameShopResponse : ResponseBase
{
    public int[] LiveShopCategoryList;
}

/// Points for the scores `FromScore` to `ToScore`.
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
