/*
 * Defines the calls of the Mole game inside a live and the data of its rounds. Prepare returns the
 * round settings, split into waves, and the shop tabs. Complete posts the scored round with a tap
 * log and returns points, status and score boards. Start, end and clean-up send just the live and
 * the game setting.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameMolePrepareApi()
    : LiveGameApi<AppLiveGameMolePrepareRequest, AppLiveGameMolePrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/mole/prepare"
    );

[Serializable]
public class AppLiveGameMolePrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMolePrepareResponse : ResponseBase
{
    public LiveGameMoleRoundSetting[] RoundSettings;
    public int[] LiveShopCategoryList;
}

public class AppLiveGameMoleStartApi()
    : LiveGameApi<AppLiveGameMoleStartRequest, AppLiveGameMoleStartResponse>(
        ApiMethod.Post,
        "/app-live-game/mole/start"
    );

[Serializable]
public class AppLiveGameMoleStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMoleStartResponse : ResponseBase;

/// <summary>
/// Sent with the LiveNormal delay, unlike the other steps here.
/// </summary>
public class AppLiveGameMoleCompleteApi()
    : LiveGameApi<AppLiveGameMoleCompleteRequest, AppLiveGameMoleCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/mole/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameMoleCompleteRequest : LiveGameScoredRequest
{
    /// <summary>
    /// A reference that stays null until set, also when PlayedGame is false.
    /// </summary>
    public LiveGameMoleCompleteLog Log;
}

[Serializable]
public class AppLiveGameMoleCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameMoleEndApi()
    : LiveGameApi<AppLiveGameMoleEndRequest, AppLiveGameMoleEndResponse>(ApiMethod.Post, "/app-live-game/mole/end");

[Serializable]
public class AppLiveGameMoleEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMoleEndResponse : ResponseBase;

public class AppLiveGameMoleCleanUpApi()
    : LiveGameApi<AppLiveGameMoleCleanUpRequest, AppLiveGameMoleCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/mole/clean-up"
    );

[Serializable]
public class AppLiveGameMoleCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMoleCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameMoleRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    /// <summary>
    /// One entry for each wave; the entry names its number in Wave, so go by that and not by array
    /// position.
    /// </summary>
    public LiveGameMoleDetailSetting[] DetailSettings;
}

/// <summary>A wave.</summary>
[Serializable]
public class LiveGameMoleDetailSetting
{
    public int Wave;
    public int TotalCount;
    public float RemainTime;
    public int DivisionCount;
    public int SubItemCount;
}

/// <summary>
/// Matched to LiveGameMoleRoundSetting by RoundSettingId. To find the points for a score, look for
/// the board whose range holds it: 12 falls in a board from 10 to 19 and earns that board's Point.
/// </summary>
[Serializable]
public class LiveGameMoleExtraRoundSetting
{
    public int RoundSettingId;
    public LiveGameScoreBoard[] ScoreBoards;
}

[Serializable]
public class LiveGameMoleCompleteLog
{
    public int TapCount;
}
