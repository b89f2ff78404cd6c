/*
 * Defines the records from which watchers see the fight: one type each for players, elements and
 * fields, gathered in FieldBattleGameMediaData for one moment. FieldBattleGameTrackPlayer reads
 * them and uses TrackID to find the stage object that a player's or field's record belongs to. The
 * three share key numbers for what they have in common, such as 1000 for the revision.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.Sync;

namespace Brevant.Live.Service;

[LiveData(42320)]
public class FieldBattleSyncPlayerInfo
{
    [Key(1000)]
    public int RevisionNumber;

    [Key(1001)]
    public Identifier PlayerRealtimeIdentifier;

    [Key(1002)]
    public int TrackID;

    [Key(1003)]
    public bool CanTalk;

    [Key(1010)]
    public string UserID;

    /// <summary>
    /// Held as a number of SyncMain.CharacterType; the track player passes over all but GuestPlayer
    /// and ActorPlayer.
    /// </summary>
    [Key(1012)]
    public int CharacterType;

    [Key(1014)]
    public int BattleSide;

    [Key(1015)]
    public int CharacterModelID;

    [Key(1021)]
    public int Hp;

    [Key(1101)]
    public int[] AnimatorParams;

    [Key(1201)]
    public int[] ActionParams;

    [Key(1301)]
    public FieldBattleSyncPlayerScore[] PlayerScore;
}

[LiveData(42321)]
public class FieldBattleSyncElementInfo
{
    [Key(1000)]
    public int RevisionNumber;

    [Key(1001)]
    public Identifier PlayerRealtimeIdentifier;

    [Key(1002)]
    public int TrackID;

    [Key(1011)]
    public string ElementName;

    [Key(1012)]
    public int ElementType;

    [Key(1013)]
    public int ElementSubType;

    [Key(1015)]
    public int BattleSide;

    [Key(1016)]
    public int ElementModelID;

    [Key(1021)]
    public int Hp;

    [Key(1101)]
    public int[] AnimatorParams;

    [Key(1201)]
    public int[] ActionParams;
}

[LiveData(42322)]
public class FieldBattleSyncFieldInfo
{
    [Key(1000)]
    public int RevisionNumber;

    [Key(1001)]
    public Identifier PlayerRealtimeIdentifier;

    [Key(1002)]
    public int TrackID;

    [Key(1201)]
    public int[] ActionParams;
}

/// <summary>The whole battle at one moment, for those who watch.</summary>
[LiveData(42325)]
public class FieldBattleGameMediaData : MediaTrackData
{
    /// <summary>
    /// Its key differs from that of the same field in the state change command, which is 1012.
    /// </summary>
    [Key(1011)]
    public int GameRestTime;

    [Key(1101)]
    public int GameProgressNum1;

    /// <summary>
    /// The list and its entries may be null; the track player skips both.
    /// </summary>
    [Key(5001)]
    public FieldBattleSyncPlayerInfo[] PlayerInfoList;

    [Key(5002)]
    public FieldBattleSyncElementInfo[] ElementInfoList;

    [Key(5003)]
    public FieldBattleSyncFieldInfo[] FieldInfoList;
}
