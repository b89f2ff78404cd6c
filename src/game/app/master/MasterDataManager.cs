using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The game's tables and constants: those from files, and those that the server sends at login. A table is null until it has arrived; finders return null then too.</summary>
public partial class MasterDataManager : Singleton<MasterDataManager>
{
    /// <summary>Value of a missing constant.</summary>
    const float MissingConstant = -100;

    FixedData? m_FixedData;

    // These tables come from the login, or before it from the start of the game.
    public Item[]? ItemList { get; set; }
    public ConsumableItem[]? ConsumableItemList { get; set; }
    public LiveShopItemCategoryInfo[]? LiveShopInfoList { get; set; }
    public UserParameterInfo[]? UserParameterInfoList { get; set; }
    public int[]? DefaultColors { get; set; }
    public MyRoomCatalog[]? MyRoomCatalogList { get; set; }
    public MyRoomSetting? MyRoomSetting { get; set; }

    /// <summary>The performers.</summary>
    public Pelloma[]? Pellomas { get; set; }
    public LiveForUser[]? Lives { get; set; }
    public int? TopLiveId { get; set; }
    public ClientMapSetting? ClientMapSetting { get; set; }
    public MapDataSet? MapDataSet { get; set; }
    public ClientConstantData[]? ConstantData { get; set; }
    public UserSetting? UserSetting { get; set; }
    public AgeLimitationSettings[]? AgeLimitationSettings { get; set; }
    public Equipment[]? TutorialEquipments { get; set; }
    public TextureType TutorialTextureType { get; set; }
    public string? PrivacyPolicyUrl { get; set; }
    public string? VrAppInstallUrl { get; set; }

    /// <summary>The terms of linking an account.</summary>
    public string? JovTermsUrl { get; set; }
    public bool IsActiveMileage { get; set; }
    public string? UserHash { get; set; }

    /// <summary>Which tables there are; `Initialize` loads them.</summary>
    public void SetupFixedData(int version, FixedDataPlatformType platformType, FixedDataSummary[] summaries)
    {
        m_FixedData?.Dispose();
        m_FixedData = new FixedData();
        m_FixedData.Setup(version, platformType, summaries);
    }

    /// <summary>Succeeds once every table is there. The busy sign shows meanwhile.</summary>
    public IFuture<bool> Initialize()
    {
        var busy = UIManager.IsValid() ? UIManager.I.Indicator?.ShowConnecting(true) : null;
        return m_FixedData!.Initialize().ObserveComplete(() => busy?.Dispose());
    }

    protected override void OnRelease() => m_FixedData?.Dispose();

    public void SetLoginData(LoginDataSet data)
    {
        UserHash = data.UserHash;
        ItemList = data.ItemList;
        ConsumableItemList = data.ConsumableItemList;
        UserParameterInfoList = data.UserParameterInfoList;
        MyRoomCatalogList = data.MyRoomCatalogList;
        MyRoomSetting = data.MyRoomSetting;
        Pellomas = data.Pellomas;
        Lives = data.LiveList;
        ClientMapSetting = data.ClientMapSetting;
        ConstantData = data.ClientConstantDataList;
        UserSetting = data.UserSetting;
        AgeLimitationSettings = data.AgeLimitationSettingsList;
        LiveShopInfoList = data.LiveShopItemCategoryInfoList;
        PrivacyPolicyUrl = data.PrivacyPolicyUrl;
        VrAppInstallUrl = data.VrAppInstallUrl;
        JovTermsUrl = data.AccountAuthUrl;
        DefaultColors = data.DefaultColors;
        IsActiveMileage = data.IsActiveMileage;
    }

    /// <summary>Stores the tables for a new user, who hasn't logged in.</summary>
    public void SetGameTopData(
        ClientConstantData[] constantDataList,
        ClientMapSetting clientMapSetting,
        UserSetting userSetting,
        Equipment[] equipments,
        TextureType textureType
    )
    {
        ConstantData = constantDataList;
        ClientMapSetting = clientMapSetting;
        UserSetting = userSetting;
        TutorialEquipments = equipments;
        TutorialTextureType = textureType;
    }

    public void SetMapDataSet(MapDataSet mapDataSet)
    {
        MapDataSet = mapDataSet;
        ClientMapSetting = mapDataSet.ClientMapSetting;
    }

    public void ApplyTips(Tip[] tips) => m_FixedData?.ApplyTips(tips);

    /// <summary>A live whose pop-up was shown isn't offered again.</summary>
    public void UpdateLive(LiveForUser[] lives, int? topLiveId)
    {
        foreach (var shown in (Lives ?? []).Where(live => live.PopedUp))
            lives.FirstOrDefault(live => live.Id == shown.Id)?.OnPopup();
        Lives = lives;
        TopLiveId = topLiveId;
    }

    /// <summary>Lives that have just gone on air and whose bell the player has rung, each once. The home's red button shows all others.</summary>
    public IEnumerable<LiveForUser> PopUpLives =>
        (Lives ?? []).Where(live => live.CanPopup() && IsAwaited(live) && live.Id != SaveData.I.Live.ToldLiveId);

    public bool IsPopUpLive() => PopUpLives.Any();

    static bool IsAwaited(LiveForUser live) =>
        UserManager.I.UserLiveList?.Exists(own => own.LiveId == live.Id && own.EnabledPushNotification) == true;

    /// <summary>The player knows now that the live is on, also when he closes the game and comes back.</summary>
    public void PopedUpLive(LiveForUser live)
    {
        SaveData.I.Live.SetToldLiveId(live.Id);
        foreach (var same in (Lives ?? []).Where(other => other.Id == live.Id))
            same.OnPopup();
    }

    public void ApplyPellomaActionState(int pellomaId, PellomaActionState actionState)
    {
        if (FindPelloma(pellomaId) is { } pelloma)
            pelloma.PellomaActionState = actionState;
    }

    /// <summary>Returns a constant that a designer tunes, or -100 without one.</summary>
    public float GetTmpDataFromKey(string key) =>
        TryGetvalueTmpDataFromKey(key, out var value) ? value : MissingConstant;

    public bool TryGetvalueTmpDataFromKey(string key, out float value)
    {
        value = 0;
        foreach (var constant in ConstantData ?? [])
        {
            var parts = constant.Value.Split(':');
            if (parts[0] == key)
                return parts.Length > 1 && float.TryParse(parts[1], CultureInfo.InvariantCulture, out value);
        }
        return false;
    }
}
