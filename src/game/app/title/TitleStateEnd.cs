/*
 * Counts two frames, then chooses the scene that follows the title. An authenticated user goes
 * home or to the map, depending on his episode number. Without authentication, saved progress past
 * the opening live leads to `MapOpeningScene`; otherwise the server is asked for the opening's
 * data. An answer with lives first fills the managers and the save record and then starts
 * `LiveScene`; one without them leads to `MapOpeningScene` too.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Chooses the first scene: home for those whose story has come so far, else the map; the opening for a new user.</summary>
public class TitleStateEnd : TitleState
{
    /// <summary>Frames to wait, so that the title draws its last picture.</summary>
    const int WaitFrame = 2;
    const int OpeningLives = 3;

    int m_Frame;

    protected override void Start() => m_Frame = 0;

    protected override void Update()
    {
        // The count runs on past `WaitFrame`, so the choice is made just once: 1 returns, 2
        // chooses, and 3 and later return while the opening's request is still running.
        if (++m_Frame != WaitFrame)
            return;
        if (NetworkManager.I.IsAuthenticated)
            ChangeToGame();
        else if (SaveData.I.Tutorial.IsClearedOpeningStep(TutorialSaveData.OpeningTutorialStep.OpeningLive))
            Owner.Change<MapOpeningScene>();
        else
            RequestOpening();
    }

    void ChangeToGame()
    {
        // A user on the first walk whose episode equals `homeStart` would also pass the `>=` test
        // below, so his case must come first to lead him to the map.
        var homeStart = (int)MasterDataManager.I.GetTmpDataFromKey("HomeStartEpisodeNum");
        if (GetEpisode() == homeStart && IsOnFirstWalk)
            Owner.Change<MapScene>(new MapSceneParam { EpisodeNum = 1 });
        else if (GetEpisode() >= homeStart)
            Owner.Change<MyRoomScene>();
        else
            Owner.Change<MapScene>(new MapSceneParam { EpisodeNum = GetEpisode() });
    }

    /// <summary>True until the story's first part is over: the opening and each start lead to the town.</summary>
    static bool IsOnFirstWalk =>
        UserManager.I.MainEpisode is { Order: 1 } && UserManager.I.UserDataSet?.UserMainEpisode is { Cleared: false };

    static int GetEpisode()
    {
        if (UserManager.I.MainEpisode is { } episode)
            return episode.EpisodeNum;
        // Without a main episode the location decides: a latitude or longitude above 0 gives
        // `int.MaxValue`, which reaches any `homeStart` and leads home. No location, or 0 for
        // both, gives episode 0.
        var location = UserManager.I.UserDataSet?.UserLocation;
        return location is { Latitude: > 0 } or { Longitude: > 0 } ? int.MaxValue : 0;
    }

    void RequestOpening()
    {
        Screen.KeepsAwake = true;
        NetworkManager.I.Request(
            new GameTopApi(),
            response =>
            {
                if (response.TutorialLiveDataList is { Length: > 0 } lives)
                    ChangeToOpeningLive(response, lives);
                else
                    Owner.Change<MapOpeningScene>();
            },
            NetworkManager.I.BackToTitle
        );
    }

    void ChangeToOpeningLive(GameTopResponse response, TutorialLiveDataSet[] lives)
    {
        var login = response.LoginDataSet;
        // The single gift may be null; `OfType` below drops nulls from the list.
        GiftItem?[] gifts = [.. response.TutorialLiveGiftItemList ?? [], response.TutorialGiftItem];
        MasterDataManager.I.SetOpeningLiveData(
            [.. gifts.OfType<GiftItem>()],
            response.TutorialLiveOrnamentItemList ?? [],
            response.TutorialLiveOrnamentItemSetList ?? [],
            login.LiveShopItemCategoryInfoList
        );
        UserManager.I.SetOpeningLiveData(response.UserDataSet ?? new UserDataSet());
        MasterDataManager.I.SetGameTopData(
            login.ClientConstantDataList,
            login.ClientMapSetting,
            login.UserSetting,
            [],
            0
        );
        SaveData.I.Live.EnableOpeningLive(true, lives.Select(live => live.PellomaId));
        MasterDataManager.I.ApplyTips(response.Tips);

        // With five lives, the first three are played in the order received, while
        // `EnableOpeningLive` above has been given all five ids.
        var sets = lives
            .Take(OpeningLives)
            .Select(live => new OpeningLiveParam.OpLiveSet
            {
                LiveDataSet = live.LiveDataSet,
                StartTick = live.StartTick,
                PellomaId = live.PellomaId,
                PellomaIds = [live.PellomaId],
            })
            .ToArray();
        // There is a first set, because the caller comes here only with a non-empty array.
        var first = sets[0];
        var archive = new LiveArchive
        {
            Live = new LiveForUser
            {
                Id = -1,
                PellomaId = first.PellomaId,
                PellomaIds = first.PellomaIds,
            },
            PellomaId = first.PellomaId,
            PellomaIds = first.PellomaIds,
        };
        Owner.Change<LiveScene>(
            new LiveScene.LiveParam(
                new LiveInfo(LiveController.LiveType.Opening, archive, first.LiveDataSet, first.StartTick),
                AppGameSceneManager.Instance!.GetCurrentScene()
            )
            {
                OpeningLive = new OpeningLiveParam { OpLiveSetList = sets },
            }
        );
    }
}
