/*
 * Decides when the player may fish and leads him through the first time. CheckFishingLocation and
 * SetFishingChat run from OnUpdate and both rest on IsAnyFishNear, which measures against the
 * radius that SetRadarRadius keeps in m_RaderRadius. SetFishingChat requests a talk; when that
 * talk ends, OnFinishGeneralEvent raises its flag and opens the first tutorial page. The other two
 * pages are opened by StartFishing and ThrowEnd through the same ShowTutorialDialog.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// Finds out where the robot can fish, and tells the player.
public partial class MapFishingManager
{
    public const string TutorialTexturePath = "Textures/Map/Fishing/";
    /// <summary>
    /// The index is the page given to ShowTutorialDialog: 0 after the first talk, 1 when the rod is
    /// taken, 2 after the throw.
    /// </summary>
    public static readonly string[] TutorialTextureNames =
    [
        "tips_fishingIMG_001",
        "tips_fishingIMG_002",
        "tips_fishingIMG_003",
    ];

    /// <summary>
    /// The two discovery flags are separate, so the talk before the unlocking doesn't use up the
    /// one that follows it.
    /// </summary>
    bool m_IsShowTutorial,
        m_IsFirstDiscoverFish = true,
        m_IsFirstDiscoverUnlockedFish = true;

    /// <summary>True while the player has a rod and fish are near the robot.</summary>
    public bool CanFishing { get; private set; }

    /// <summary>
    /// The flag is requested when page 2 is confirmed. Until it is set, pages 1 and 2 return at
    /// each start and throw.
    /// </summary>
    static bool IsTaught => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstFishing);

    void CheckFishingLocation()
    {
        // Checked on each update, but sent to the button just when the answer changes.
        var isNear = HasChance && IsAnyFishNear;
        if (isNear == CanFishing)
            return;
        CanFishing = isNear;
        m_Dispatcher.Dispatch(UIMapMain.Event.UpdateFisshingButton, isNear);
    }

    bool HasChance =>
        m_Map.PlayerManager is { IsTerrainMap: true, Rest.IsResting: false }
        && UserManager.IsValid()
        && !m_Map.PlayerManager.IsSink
        && UserManager.I.GetConsumableItemAmount(ItemEffectType.Fishing) > 0;

    bool IsAnyFishNear
    {
        get
        {
            var here = m_Map.PlayerManager.PlayerPos;
            var fishes = Fish.FishList;
            // Inactive fish don't count. A fish exactly on the radius does.
            for (var i = 0; i < fishes.Count; i++)
                if (fishes[i].Object.Active && Vector3.Distance(here, fishes[i].Transform.Position) <= m_RaderRadius)
                    return true;
            return false;
        }
    }

    /// <summary>Fish count as near within the robot's radar, but no farther than it can throw.</summary>
    [EventHandler(MapPlayerRadarController.Event.ChangeRadar)]
    void SetRadarRadius(float radius)
    {
        // With a radar of 80, a cast distance of 30 and a map scale of 2, the radius is min(80,
        // 60) = 60. Without a cast distance the radar alone decides.
        m_RaderRadius = MathF.Min(
            radius,
            MapConstant.Get("FishingCastDistance", float.PositiveInfinity) * GoogleMapManager.MapScale.X
        );
        // The event may come before Init has attached the controller. The field keeps the radius,
        // and Setup hands it over later.
        m_FishingController?.SetRaderRadius(m_RaderRadius);
    }

    /// <summary>Opens the bag, which shows the rods.</summary>
    [EventHandler(UIMapMain.Event.OnClickFishing)]
    void OpenSelectItem()
    {
        m_Dispatcher.Dispatch(
            UIMapMain.Event.OnClickItem,
            new MapStateMain.ItemParam
            {
                PlayerListener = m_Map.PlayerManager,
                CanFishing = true,
                ShowEffectTypes = [ItemEffectType.Fishing],
            }
        );
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
    }

    /// <summary>Starts a talk when the robot first comes near a fish: before fishing is unlocked about what will come, afterwards about how to do it.</summary>
    void SetFishingChat()
    {
        if (
            !m_Map.PlayerManager.IsOnWalk
            || !m_IsFirstDiscoverFish
            || !UserManager.IsValid()
            || UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartFishingEpisode)
            || m_Map.EpisodeManager.MainEpisode is null
            || !MasterDataManager.I.TryGetvalueTmpDataFromKey("FishingOpenEpisodeId", out var episode)
        )
            return;
        // Without a latest episode the comparison with null is false, so fishing counts as not yet
        // opened. If the content names episode 12, then 11 is too early and 12 is enough.
        var isOpened = m_Map.EpisodeManager.LatestMainEpisode?.MainEpisodeId >= (int)episode;
        // Read as (not opened and already told) or no fish near. The search through the fish comes
        // last because it is the costly part.
        if (!isOpened && !m_IsFirstDiscoverUnlockedFish || !IsAnyFishNear)
            return;
        MapNetworkGetMapGeneralTalk.Request(
            new()
            {
                GeneralTalkType = isOpened
                    ? MapGeneralTalkType.FirstTimeNearFish
                    : MapGeneralTalkType.BeforeOpenFishing,
            }
        );
        // Clearing a flag right after the request keeps the next update from asking for the same
        // talk again.
        if (isOpened)
        {
            m_IsFirstDiscoverFish = false;
            m_Dispatcher.Dispatch(Event.FirstTimeNearFish);
        }
        else
            m_IsFirstDiscoverUnlockedFish = false;
    }

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        // Other talks end with the same event and have no tutorial.
        if (talk.Type != MapGeneralTalkType.FirstTimeNearFish)
            return;
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.StartFishingEpisode });
        m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.CameraEnable, true);
        ShowTutorialDialog(0, () =>
            m_Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.OnCompleteGeneralTalkPostProcess, talk.Type)
        );
    }

    /// <summary>Shows a page that explains fishing. Touches are blocked until its picture is loaded.</summary>
    void ShowTutorialDialog(int page, Action onOk)
    {
        var held = InputManager.I.UIBlocker.HandledLock();
        // Set before the picture is loaded, because ThrowEnd begins to wait on m_IsShowTutorial
        // directly after this call.
        m_IsShowTutorial = m_FishingController.IsShowTutorial = true;
        ResourceManager
            .I.Load<Sprite>(TutorialTexturePath + TutorialTextureNames[page])
            .ToFuture()
            .ObserveSuccess(picture =>
                UIManager
                    .I.OpenImageDialog(UIImageDialog.AssetPath, picture, "", setNativeSize: false, onOKAction: () =>
                    {
                        m_IsShowTutorial = m_FishingController.IsShowTutorial = false;
                        onOk();
                    })
                    .ObserveComplete(() => held.Dispose())
            );
    }
}
