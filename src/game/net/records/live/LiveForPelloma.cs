using Brevant.Live;
using Brevant.Share;

namespace Brevant.Net;

/// <summary>A live as a performer's page lists it.</summary>
[Serializable]
public class LiveForPelloma : ILiveInfoData
{
    [NonSerialized]
    public bool IsShowPopup;
    public int Id;
    public int BgmId;
    public string Title;
    public int PellomaId;
    public int[] PellomaIds;
    public PellomaOrnamentSetting[] DefaultOrnamentSettings;
    public string Description;
    public int StageId;
    public LiveStage LiveStage;
    public int ThumbnailId;
    public string ThumbnailUrl;
    public string ThumbnailPath;
    public LiveTagInfo[] TagInfos;
    public bool Pickup;
    public bool VisibleOnTimeline;
    public CommonItem CostItem;
    public DateTime? DisplayStartAt;
    public DateTime? OnAirScheduleStartAt;
    public DateTime? OnAirScheduleEndAt;
    public string SyncRoomId;
    public string ChannelId;
    public string RankingId;
    public LiveGameSetting[] LiveGameSettingList;
    public int? CrackerCount;
    public LiveStatusState State;
    public LiveErrorInfo ErrorInfo;
    public bool Rehearsal;
    public Movie OpeningMovie;
    public GiftItemLifespanInfo GiftItemLifespanInfo;

    public string ThumbnailAssetPath => "Textures/LiveSelect/Thumbnail";

    public int GetStageId() => StageId;

    public LiveStatusState GetLiveStatusState() => State;

    public int GetLiveId() => Id;

    public int GetLiveArchiveId() => 0;

    public int GetPellomaId() => PellomaId;

    public int[] GetPellomaIds() => PellomaIds;

    public string GetAssetPath() => "";

    public string GetChannelId() => ChannelId;

    public bool IsPickUp => Pickup && TimeManager.I.CurrentTime < OnAirScheduleEndAt;

    /// <summary>True while the live is on by its schedule.</summary>
    public bool IsOnAired =>
        TimeManager.I.CurrentTime is var now && OnAirScheduleStartAt <= now && now < OnAirScheduleEndAt;

    public bool IsLived => Pickup && IsOnAired;

    /// <summary>All that must be loaded before the live starts, but for its music.</summary>
    public IEnumerable<string> GetAssetNames()
    {
        var characters = CharacterData.Load();
        foreach (var path in PellomaIds.SelectMany(characters.GetModelPath))
            yield return path;
        if (StageId != 0)
            yield return new LiveStage { ModelId = StageId }.Path;
        foreach (var path in GetServiceAssetPath())
            yield return path;
    }

    public IEnumerable<string> GetServiceAssetPath() =>
        LiveGameSettingList.SelectMany(setting =>
            ServiceAssetData.Load(setting.Type)?.GetAssetPath(setting.Id, PellomaId) ?? []
        );
}
