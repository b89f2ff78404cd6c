/*
 * Holds the messages that reach a client during a live, as plain records without behaviour.
 * `LiveNoticeList` is the envelope: kinds that may occur several times at once are arrays, the
 * others single references. A reader goes through the envelope field by field, since the notices
 * share no base type and can't be handled as one list. Many notices carry a `CommandId`, but not
 * all, so it can't serve as a key across the whole envelope.
 */
namespace Brevant.Net;

/// <summary>All that is announced inside a live.</summary>
[Serializable]
public class LiveNoticeList
{
    public string LiveNoticeId;
    public TapCheerCountNotice[] TapCheerCountNotices;
    public GiftNotice[] GiftNotices;
    public ChatMessageNotice[] ChatMessageNotices;
    public NotificationNotice[] NotificationNotices;
    /// <summary>
    /// A single reference, so one envelope brings at most one question; it is null when nothing
    /// sets it. The same holds for the flip, candidate, kick and server signal fields.
    /// </summary>
    public LiveVoteQuestionNotice LiveVoteQuestionNotice;
    public FlipNotice FlipNotice;
    public CallCandidateUserNotice CallCandidateUserNotice;
    public RuravazoCue[] RuravazoCues;
    public VantuKickNotice[] VantuKickNotices;
    public LiveKickNotice LiveKickNotice;
    public LiveServerSignal LiveServerSignal;
    public VoiceChatCallStatus[] VoiceChatCallStatusList;
    public ForcePerfectScoreNotice[] ForcePerfectScoreNotices;
    public LiveGameCompleteSignal[] LiveGameCompleteSignals;
    public UpdateLiveSequenceNotice[] UpdateLiveSequences;
    /// <summary>
    /// One time for the whole envelope. It isn't nullable, so when unset it holds the year 1 rather
    /// than null.
    /// </summary>
    public DateTime SentAt;
}

[Serializable]
public class NotificationNotice
{
    public int CommandId;
    public string Message;
}

[Serializable]
public class RuravazoCue
{
    public int CommandId;
    public string Message;
}

[Serializable]
public class LiveKickNotice
{
    public int LiveId;
}

[Serializable]
public class LiveServerSignal
{
    public LiveServerSignalStatus AppStatus;
    public LiveServerSignalStatus DorneStatus;
    public LiveServerSignalStatus VantuStatus;
    public LiveServerSignalStatus DequeuerStatus;
}

/// <summary>
/// Counting starts at 1, so a status that was never filled holds 0 and equals neither `Green` nor
/// `Red`. Testing for "not `Red`" would therefore take an unset status for a good one.
/// </summary>
public enum LiveServerSignalStatus
{
    Green = 1,
    Red = 2,
}

[Serializable]
public class LiveVoteQuestionNotice
{
    public int CommandId;
    public LiveVoteQuestion LiveVoteQuestion;
}

[Serializable]
public class LiveVoteQuestion
{
    public int LiveId;
    public LiveVoteQuestionType Type;
    public int QuestionNumber;
    public string Question;
    /// <summary>
    /// Null means that the question names no end, so check it before computing the time left.
    /// </summary>
    public DateTime? EndAt;
    public LiveVoteOption[] Options;
    /// <summary>
    /// Has three states. Compare with `== true` where null should count as no.
    /// </summary>
    public bool? AutoAggregateAfterTimeUp;
}

[Serializable]
public class LiveVoteOption
{
    public int Id;
    public string Option;
    /// <summary>
    /// A plain number, so an option without a result and one with a result of 0 look the same.
    /// </summary>
    public int Result;
}

public enum LiveVoteQuestionType
{
    Select = 1,
}

[Serializable]
public class LiveSequence
{
    public string LiveSequenceId;
    public int LiveId;
    public int LiveGameSettingId;
    public bool Execute;
    public bool AutoChangedToUnableReDo;
    /// <summary>
    /// Start and end are nullable independently, so a sequence may have one without the other.
    /// </summary>
    public DateTime? StartAt;
    public DateTime? EndAt;
}

[Serializable]
public class TapCheerCountNotice
{
    public int CommandId;
    public int Count;
}

[Serializable]
public class GiftNotice
{
    public int CommandId;
    public int Id;
    public string Name;
    public int GiftItemId;
    public int CommentLevel;
    public string Message;
    public string ProfImgUrl;
    public string QueueId;
    public string GiftItemName;
    public int Rarity;
    /// <summary>
    /// This and the other `sbyte` fields are bare codes without an enum, so the compiler can't
    /// catch a wrong value.
    /// </summary>
    public sbyte ObjectSize;
    public int LocIndex;
    public int SupportPoint;
    public sbyte UserNoticeType;
    public sbyte RuravazoNoticeType;
    public sbyte SceneType;
    public bool IsEffect;
    public bool UseGold;
    public UserRankingPlate RankingPlate;
    public string UserId;
}

[Serializable]
public class ChatMessageNotice
{
    public int CommandId;
    public int Id;
    public string UserId;
    public string Name;
    public string Message;
    /// <summary>
    /// A number, not a bool, so it has to be compared with a value explicitly.
    /// </summary>
    public sbyte IsHost;
    public int CommentLevel;
    public UserRankingPlate RankingPlate;
    public long Score;
}

[Serializable]
public class FlipNotice
{
    public string Path;
    /// <summary>
    /// The enum is shared with `Trailer`; a change to its values affects both records.
    /// </summary>
    public FlipContentType FlipContentType;
    public FlipActionType FlipActionType;
}

public enum FlipActionType
{
    Start = 1,
    Finish = 2,
}

[Serializable]
public class CallCandidateUserNotice
{
    public CallCandidateUser[] CallCandidateUsers;
}

[Serializable]
public class CallCandidateUser
{
    public string UserId;
    public string Name;
    public string ProfileImageUrl;
    public CallCandidateUserType CallCandidateUserType;
}

public enum CallCandidateUserType
{
    User = 1,
    Actor = 2,
}

[Serializable]
public class VantuKickNotice
{
    /// <summary>
    /// One notice can name several users and the envelope can hold several notices, so finding a
    /// user takes two nested loops.
    /// </summary>
    public string[] UserIds;
}

[Serializable]
public class VoiceChatCallStatus
{
    public string UserId;
    public VoiceChatCallState State;
    public DateTime ReceivedAt;
}

[Serializable]
public class ForcePerfectScoreNotice
{
    public int CommandId;
    public LiveGameType LiveGameType;
    public int LiveGameSettingId;
}

[Serializable]
public class UpdateLiveSequenceNotice
{
    public int CommandId;
    /// <summary>
    /// Nested in the same way: several sequences per notice, several notices per envelope.
    /// </summary>
    public LiveSequence[] UpdatedLiveSequences;
}
