/*
 * Gathers four unrelated small calls: marking a tip as displayed, noting that the store review was
 * shown, checking a text and the NTC check. Each is a Post, and only the text check returns fields
 * of its own.
 */
using Quorix.Net;

namespace Brevant.Net;

public class TipDisplayAsPreferredApi()
    : Api<TipDisplayAsPreferredRequest, TipDisplayAsPreferredResponse>(ApiMethod.Post, "/api/tip/display-as-preferred"),
        IApiRuravazoRetryable;

[Serializable]
public class TipDisplayAsPreferredRequest
{
    /// <summary>
    /// A long, as Tip.Id is; narrowing it to int could lose digits.
    /// </summary>
    public long TipId;
}

[Serializable]
public class TipDisplayAsPreferredResponse : ResponseBase;

public class InAppReviewStoreShowedStatusApi()
    : Api<InAppReviewStoreShowedStatusRequest, InAppReviewStoreShowedStatusResponse>(
        ApiMethod.Post,
        "/api/in-app-review/store-showed-status"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class InAppReviewStoreShowedStatusRequest;

[Serializable]
public class InAppReviewStoreShowedStatusResponse : ResponseBase;

public class ValidationValidateTextApi()
    : Api<ValidationValidateTextRequest, ValidationValidateTextResponse>(
        ApiMethod.Post,
        "/api/validation/validate-text"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class ValidationValidateTextRequest
{
    /// <summary>
    /// Says what the text is for, so the same text may pass as one type and fail as another. Unset
    /// it is 0, which is no member.
    /// </summary>
    public TextValidationType TextValidationType;
    public string Text;
}

[Serializable]
public class ValidationValidateTextResponse : ResponseBase
{
    public string ErrorMessage;
    /// <summary>
    /// Separate from ErrorMessage, so a caller should look at both before it takes over the text.
    /// </summary>
    public string FixedText;
}

public class NtcCheckApi()
    : Api<NtcCheckRequest, NtcCheckResponse>(ApiMethod.Post, "/api/ntc/check"),
        IApiRuravazoRetryable;

[Serializable]
public class NtcCheckRequest
{
    public string Data;
}

[Serializable]
public class NtcCheckResponse : ResponseBase;

public enum TextValidationType
{
    LetterMessage = 1,
    UserName = 2,
    UserIntroduction = 3,
    UserNickname = 4,
    LiveComment = 5,
    CommonText = 101,
}
