/*
 * Groups plain data records around a live: login and connection details, room membership, upload
 * progress, stored files, message editing and ranking rewards. None of them has methods, so
 * whatever fills or reads them keeps related fields in step. Records nest by reference, such as
 * AuthInfo with its two Connections and its Cipher, and a nested one is null until it is set.
 */
namespace Brevant.Net;

[Serializable]
public class AuthInfo
{
    public string Uid;
    public Connection RpcConnection;
    public Connection UdpConnection;
    public Cipher Cipher;
}

[Serializable]
public class Connection
{
    public string Host;
    public int Port;
}

[Serializable]
public class Cipher
{
    public string Key;
    public string MacKey;
    public string Nonce;
    public int Seq;
    public string SessionId;
}

[Serializable]
public class VantuCreateInfo
{
    public string AllocatedServerName;
    public string RoomId;
    public VantuConnection Connection;
}

/// <summary>
/// Has the same RoomId and Connection as VantuCreateInfo, without the server name. The two types
/// are unrelated, so a change to the shared fields has to be made in both.
/// </summary>
[Serializable]
public class VantuRoomInfo
{
    public string RoomId;
    public VantuConnection Connection;
}

[Serializable]
public class VantuRoomMember
{
    public string RoomId;
    public string[] UserIds;
}

[Serializable]
public class VantuUserInfo
{
    public string UserId;
    public VantuUserState State;
}

/// <summary>
/// DisConnect is 0, so a VantuUserInfo whose State was never set reads as disconnected.
/// </summary>
public enum VantuUserState
{
    DisConnect = 0,
    Connect = 1,
    Close = 2,
}

[Serializable]
public class MediaUploadStatus
{
    public string State;
    public int ProcessedTick;
    public int ProcessedSeq;
    public string Message;
    public int LiveId;
    public bool OnDemand;
    public int StartTick;
    public int EndTick;
    public string OutputDir;
    public int PublicPlayTime;
    public int PrivatePlayTime;
}

[Serializable]
public class ArchiveUploadStatus
{
    public bool IsPrivate;
    public int StartTick;
    public int EndTick;
    public string OutputDir;
    public int PublicPlayTime;
    public int PrivatePlayTime;
    /// <summary>
    /// Carries its own ticks, play times and OutputDir, apart from the fields of the same names
    /// above; nothing here copies one to the other.
    /// </summary>
    public MediaUploadStatus MediaUploadStatus;
    public DateTime FirstNoticedAt;
    public DateTime NoticedAt;
}

[Serializable]
public class S3Content
{
    public string Type;
    public string DirName;
    public string FileName;
    public string BaseName;
    public string Path;
    /// <summary>
    /// Held as text, so parse it before comparing sizes: as strings, "9" sorts after "10".
    /// </summary>
    public string FileSize;
    public string Etag;
    public DateTime UpdatedAt;
}

[Serializable]
public class EditMessage
{
    public EditMessageType Type;
    public string Id;
    public string Title;
    public string[] Tags;
    public OrnamentItem[] Ornaments;
    public string UserId;
    public int TotalLivePoint;
    public string ProfileImagePath;
}

[Serializable]
public class EditMessageCalendarElement
{
    public DateTime Date;
    public int SendAmount;
}

[Serializable]
public class EditMessageCategoryInfo
{
    public EditMessageCategory Category;
    public string Name;
}

public enum EditMessageCategory
{
    Required = 1,
    FirstBilling = 2,
    Birthday = 3,
}

[Serializable]
public class EditMessageLive
{
    public int LiveId;
    public string Title;
    public EditMessageLiveType Type;
    public OrnamentItem[] Ornaments;
}

public enum EditMessageLiveType
{
    All = 1,
}

[Serializable]
public class EditMessageNews
{
    public EditMessageType Type;
    public string Id;
    public string Title;
    public OrnamentItem[] Ornaments;
    public string BoardTitle;
    public string BoardText;
}

[Serializable]
public class EditMessageUser
{
    public string UserId;
    public string Name;
    public int TotalLivePoint;
    public string[] Tags;
    public bool IsCompleted;
}

[Serializable]
public class RankingResultReward
{
    public bool IsSpecialReward;
    public bool IsVisibleAmount;
    /// <summary>
    /// Tells which of the two payload fields below applies; their names match the enum's values.
    /// </summary>
    public RankingResultRewardType Type;
    public CommonItem CommonItem;
    public UserRankingPlate RankingPlate;
}

/// <summary>
/// Starts at 1, so a Type left at 0 matches neither reward.
/// </summary>
public enum RankingResultRewardType
{
    CommonItem = 1,
    RankingPlate = 2,
}
