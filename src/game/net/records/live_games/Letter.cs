/*
 * Defines the calls of the Letter game inside a live and the records for the letters viewers
 * write. Besides the usual steps from prepare to clean-up it has a read call. No score is sent and
 * no points are returned, so even the complete call uses the plain request and response bases. A
 * round setting groups letters by theme, and each letter carries its own review state.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameLetterPrepareApi()
    : LiveGameApi<AppLiveGameLetterPrepareRequest, AppLiveGameLetterPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/letter/prepare"
    );

[Serializable]
public class AppLiveGameLetterPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameLetterPrepareResponse : LiveGameShopResponse;

public class AppLiveGameLetterStartApi()
    : LiveGameApi<AppLiveGameLetterStartRequest, AppLiveGameLetterStartResponse>(
        ApiMethod.Post,
        "/app-live-game/letter/start"
    );

[Serializable]
public class AppLiveGameLetterStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameLetterStartResponse : ResponseBase;

/// <summary>
/// A Post, but with the default LiveShort delay, unlike the complete calls that post a score and
/// ask for LiveNormal.
/// </summary>
public class AppLiveGameLetterCompleteApi()
    : LiveGameApi<AppLiveGameLetterCompleteRequest, AppLiveGameLetterCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/letter/complete"
    );

[Serializable]
public class AppLiveGameLetterCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameLetterCompleteResponse : ResponseBase;

public class AppLiveGameLetterEndApi()
    : LiveGameApi<AppLiveGameLetterEndRequest, AppLiveGameLetterEndResponse>(
        ApiMethod.Post,
        "/app-live-game/letter/end"
    );

[Serializable]
public class AppLiveGameLetterEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameLetterEndResponse : ResponseBase;

public class AppLiveGameLetterCleanUpApi()
    : LiveGameApi<AppLiveGameLetterCleanUpRequest, AppLiveGameLetterCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/letter/clean-up"
    );

[Serializable]
public class AppLiveGameLetterCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameLetterCleanUpResponse : ResponseBase;

public class AppLiveGameLetterReadApi()
    : LiveGameApi<AppLiveGameLetterReadRequest, AppLiveGameLetterReadResponse>(
        ApiMethod.Get,
        "/app-live-game/letter/read"
    );

[Serializable]
public class AppLiveGameLetterReadRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameLetterReadResponse : ResponseBase;

[Serializable]
public class LiveGameLetterRoundSetting
{
    /// <summary>
    /// Holds sets, not bare settings: each entry joins one LetterSetting with its letters.
    /// </summary>
    public LiveGameLetterSet[] LetterSettings;
    public LetterSettingThemeType ThemeType;
    public CommonItem[] Rewards;
}

/// <summary>A theme with the letters that came for it.</summary>
[Serializable]
public class LiveGameLetterSet
{
    public LetterSetting LetterSetting;
    public Letter[] LetterList;
}

/// <summary>A viewer's letter.</summary>
[Serializable]
public class Letter
{
    public string LetterId;
    /// <summary>
    /// Repeats the link to the theme, so a letter taken out of its LiveGameLetterSet can still be
    /// matched to its setting.
    /// </summary>
    public int LetterSettingId;
    public string UserId;
    public string UserName;
    public string ProfileImageUrl;
    public string Message;
    public LetterReviewState ReviewState;
    public int DisplayPriority;
    /// <summary>
    /// Null when no time is known; check it before formatting or sorting.
    /// </summary>
    public DateTime? CreatedAt;
}

/// <summary>
/// Values start at 1, so a letter whose state was never set holds 0 and is not Normal. Compare with
/// the members and not by size, since Reject lies between Normal and Candidate.
/// </summary>
public enum LetterReviewState
{
    Normal = 1,
    Reject = 2,
    Candidate = 3,
    Adopt = 4,
    Used = 5,
}
