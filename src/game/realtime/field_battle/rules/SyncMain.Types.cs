/*
 * Holds the vocabulary of SyncMain: the keys under which its dispatcher events are sent, the codes
 * that commands carry as plain ints, and the objects handed over with some events. SyncMain casts
 * between the enums and those ints, and the ints go to other devices, so a changed number changes
 * what a command means to its receiver.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime.FieldBattle;

// The events of the fight, and the words for what its records carry as numbers.
public sealed partial class SyncMain
{
    public enum Event
    {
        SetIsRuravazo = 0,
        SetupInGameState = 1,
        ChangeStatus = 2,
        ChangeStatusResult = 3,
        ChangeStatusResultReward = 4,
        ChangeGuestSyncState = 5,

        /// <summary>Milliseconds.</summary>
        ChangeStatusRestTime = 6,
        ChangeStatusMissionType = 7,
        ChangeStatusRelationshipType = 8,
        ChangeStatusPlayerScoreALL = 9,
        ChangeStatusPlayerScore = 10,
        AssignPlayer = 11,
        UpdateStatus = 12,
        UpdateStatusSend = 13,
        UpdateInGamePlaying = 14,
        RequestInGameFinish = 15,
        RequestBattleCompleteApi = 16,
    }

    public enum RecvEvent
    {
        Process = 0,
    }

    public enum InGameMissionType
    {
        None = 0,
        Extermination = 1,
        Revellion = 2,
        BattleRoyal = 3,
        Max = 4,
    }

    public enum InGameRelationshipType
    {
        None = 0,
        Friendly = 1,
        Rivalry = 2,
        Max = 3,
    }

    public enum CharacterType
    {
        /// <summary>
        /// Join sends GuestPlayer unless SetJoinCharaType has chosen another value.
        /// </summary>
        None = 0,
        ActorPlayer = 1,
        GuestPlayer = 10,
        Enemy = 20,
        Max = 21,
    }

    /// <summary>
    /// In a join answer None turns a guest away. On the result screen 0 is a draw, 1 shows the
    /// performers as winners and 2 the viewers.
    /// </summary>
    public enum BattleSideType
    {
        None = 0,

        /// <summary>The performer's side.</summary>
        Justice = 1,
        Enemy = 2,
        Max = 3,
    }

    public enum eScoreType
    {
        Default = 0,
        InGameRanking = 1000001,

        /// <summary>The fighter has put the performer out.</summary>
        Killed = 1000002,
        GiftItemGetAddHP = 2000101,
        GiftItemGetBulletproof = 2000102,
        Max = 2000103,
    }

    public enum eGiftItemType
    {
        None = 0,
        AddHP = 1,
        Bulletproof = 2,
        Max = 3,
    }

    public class ParamPlayerSetup
    {
        public FieldBattleJoinSyncAckCommand Response;
        public bool CanTalk;
        public SyncMain Main;
    }

    /// <summary>
    /// What the future of SyncMain.Start yields; it is blank when the device was alone at the
    /// start.
    /// </summary>
    public class Result : IResult
    {
        public FieldBattleInGameResult result;
        public RewardItemInfo? RewardItem;
    }

    public class ParamBattleCompleteApi
    {
        public Action<CommonItem[]?> OnComplete;
    }
}

public class FieldBattleSyncPlayerScoresSetParam
{
    /// <summary>
    /// Null is passed on into the stored state as it is.
    /// </summary>
    public FieldBattleSyncPlayerScore[]? scores;
}

public class FieldBattleSyncPlayerScoreSetParam
{
    public eSetMode mode;
    public FieldBattleSyncPlayerScore score = new();

    public enum eSetMode
    {
        AddValue = 0,
        Override = 1,
        Max = 2,
    }
}
