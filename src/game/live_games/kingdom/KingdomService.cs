/*
 * Runs one round of the game for a viewer, from the server's first answer to the result.
 * OpenScreen and RequestPrepare fetch the field, the screen and the prices independently; each
 * arrival calls TryBegin, and the call that finds everything ready opens play. Then choosing,
 * buying, stealing and being caught repeat, tied together by events on the shared Dispatcher,
 * until StopPlay ends the InGame step. Answers to purchases and deliveries may come late, so their
 * callbacks first check what is still there.
 */
using Brevant.Net;
using Brevant.Share;
using PostProcess;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Each viewer steals cheese with a small thief of his own, while the performer looks for them with her lamp. Nobody comes too late.</summary>
public class KingdomService : ComicGameService<KingdomService, KingdomServiceInfo, KingdomStatus>, IHandLightHandler
{
    static readonly int[] s_CharaIds = [1, 2];

    /// <summary>How far from the lamp everything is.</summary>
    readonly RenderTexture m_lightDepth = new(256, 256, TextureFormat.Rgba16F);
    KingdomInGameManager? m_InGameManager;
    KingdomUI? m_ServiceUI;
    AppLiveGameKingdomStartResponse? m_StartResponse;
    float m_AreaBroadcastTimer;
    /// <summary>
    /// m_IsInGame follows the InGame step, while m_HasBegun stays set after play, so the result can
    /// tell who had a field.
    /// </summary>
    bool m_IsAROn,
        m_IsInGame,
        m_HasBegun;

    public enum Event
    {
        OnSelectState = 6,
        OnResult = 9,
    }

    /// <summary>The two thieves, by their ids less 1.</summary>
    public KingdomCharaData[] CharaDatas { get; } =
    [.. s_CharaIds.Select(id => BuiltIn.Load<KingdomCharaData>(string.Format(KingdomCharaData.PathFormat, id))!)];

    public override bool IsArchiveSeekable => IsPrepared;
    protected override string LogoAssetPath => "Logo/ui_kingdom_title";
    protected override KingdomStatus Status => Info.Status;

    protected override bool IsPrepared => Info is { Status: KingdomStatus.Prepared };

    public override SoundId.SE[] ComicSe =>
        [
            SoundId.SE.None,
            SoundId.SE.KingdomComic02,
            SoundId.SE.KingdomComic03,
            SoundId.SE.KingdomComic04,
            SoundId.SE.KingdomAppear01,
            SoundId.SE.None,
        ];

    /// <summary>The cheese on the player's screen, counted at once; the server counts for itself.</summary>
    public int CurrentCheeseCount { get; private set; }

    /// <summary>How often the player was caught.</summary>
    public int DeathCount { get; private set; }

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.KingdomLogoJingle,
            SoundId.SE.KingdomStart,
            SoundId.SE.KingdomGameOver,
            SoundId.SE.KingdomAppear01,
            SoundId.SE.KingdomWork01,
            SoundId.SE.KingdomAppear02,
            SoundId.SE.KingdomWork02,
            SoundId.SE.KingdomGauge,
            SoundId.SE.KingdomPointGet,
            SoundId.SE.KingdomDelete,
            SoundId.SE.KingdomReady,
            SoundId.SE.KingdomComic02,
            SoundId.SE.KingdomComic03,
            SoundId.SE.KingdomComic04,
            SoundId.SE.KingdomCountdown01,
            SoundId.SE.KingdomCountdown02,
            SoundId.SE.KingdomCountdown03,
            SoundId.SE.KingdomCountdownCommon,
        ];

    /// <summary>Only lamps with an eye are taken: it sees what stands in their light, and the shaders read that.</summary>
    bool IHandLightHandler.Register(HandLight light)
    {
        if (light.Object.GetInChildren<PostDepthSpot>(inactiveToo: true) is not { } eye)
            return false;
        eye.Object.ActiveSelf = true;
        eye.Camera.Target = m_lightDepth;
        Object.GetOrAdd<LightTransport>().Setup(eye.Camera);
        light.Object.Get<KingdomLamp>()?.Shine();
        return true;
    }

    protected override IFuture OpenScreen(KingdomServiceInfo info)
    {
        ServiceLocator<IHandLightHandler>.Provide(this);
        // Neither load waits for the other, so the manager and the screen may come in either
        // order; both callbacks end in TryBegin.
        LoadField(info.SetupInfo);
        return UIStacker
            .Push<KingdomUI>(KingdomUI.AssetPath, new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher })
            .ObserveSuccess(screen =>
            {
                m_ServiceUI = screen;
                TryBegin();
            });
    }

    void LoadField(KingdomSetupInfo setup) =>
        ResourceManager
            .I.Load<SceneObject>(KingdomInGameManager.AssetPath)
            .AddOwner(this)
            .ManualHandling()
            .ObserveSuccess(template =>
            {
                if (!this.Exists())
                    return;
                m_InGameManager = template.Copy(Transform).Get<KingdomInGameManager>()!;
                m_InGameManager.Boot(Dispatcher, setup, CharaDatas);
                // AR may have been switched before there was a manager, so the stored state is
                // handed over now.
                m_InGameManager.OnChangeARActive(m_IsAROn);
                TryBegin();
            })
            .ObserveFail(_ => UIManager.I.OpenOkDialog("", MessageId.LiveData.DisablePlayMinigame));

    protected override void RequestPrepare()
    {
        var api = new AppLiveGameKingdomStartApi();
        api.Param.RoundSettingId = Info.RoundSettingID;
        Send(api, (AppLiveGameKingdomStartResponse response) =>
        {
            m_StartResponse = response;
            // Prices must stand before TryBegin, because that may open the screen with CharaDatas
            // at once.
            foreach (var chara in CharaDatas)
                SetPrice(chara, response);
            CurrentCheeseCount = response.CurrentRankingPoint;
            TryBegin();
        });
    }

    /// <summary>Thieves cost nothing in a recording. In a live, the server isn't asked for those who cost nothing at first, so this device remembers them for who comes back.</summary>
    void SetPrice(KingdomCharaData chara, AppLiveGameKingdomStartResponse response)
    {
        var isLive = Comm!.IsRealtimeLive;
        if (Array.Find(response.ShopSettings, shop => shop.ShopSettingId == chara.Id) is { } shop)
            chara.ApplyShopValue(shop.Name, shop.PaymentType, isLive ? shop.Price : 0, isLive ? shop.InitialPrice : 0);
        // A null list counts as nothing bought. GetCost chooses by this flag: with a first price
        // of 100 and a later one of 50, a bought thief costs 50.
        chara.IsBought =
            response.BuyShopSettingIds?.Contains(chara.Id) == true
            || isLive && SaveData.I.Live.IsBoughtKingdomChara(Comm.LiveID, Info.LiveGameSettingID, chara.Id);
    }

    protected override void AddSteps(GameServiceSteps<KingdomService, KingdomStatus> steps)
    {
        steps.Add(
            KingdomStatus.Prepared,
            new GameStep<KingdomService>(game => game.EffectPlayer.Play(), game => game.EffectPlayer.Abort())
        );
        steps.Add(
            KingdomStatus.Rule,
            new GameStep<KingdomService>(game => game.ShowLogo(SoundId.SE.KingdomLogoJingle), game => game.HideLogo())
        );
        steps.Add(
            KingdomStatus.InGame,
            new GameStep<KingdomService>(
                game =>
                {
                    // The flag comes first, since TryBegin does nothing without it. If something
                    // is still missing, OnUpdate tries again.
                    game.m_IsInGame = true;
                    game.TryBegin();
                },
                game => game.StopPlay()
            )
        );
        steps.Add(KingdomStatus.WaitRanking, new GameStep<KingdomService>());
        steps.Add(KingdomStatus.Result, new GameStep<KingdomService>(game => game.RequestResult()));
        steps.EndsWith(KingdomStatus.End);
    }

    /// <summary>Viewers have seen the sign for the end when the thieves' time was up.</summary>
    protected override void OnEnd()
    {
        if (SaveData.I.Live.RemoveKingdomBoughtInfo(Comm!.LiveID, Info.LiveGameSettingID))
            SaveData.I.Save();
        End(new AppLiveGameKingdomEndApi());
    }

    /// <summary>Begins once the field, the screen, the server's answer and the live's time are there, whichever comes last. Who comes in late gets the time last.</summary>
    void TryBegin()
    {
        // Changes nothing while a part is missing, so it may be called at any time; m_HasBegun
        // lets only one call through.
        if (!m_IsInGame || m_HasBegun || m_InGameManager is null || m_ServiceUI is null || m_StartResponse is null)
            return;
        // FindField searches the loaded scenes until it succeeds, so it comes last, after the
        // cheap tests.
        if (Timeline.Tick < Info.SetupInfo.IngameStartTick || !m_InGameManager.FindField())
            return;
        m_HasBegun = true;
        DeathCount = 0;
        var setup = Info.SetupInfo;
        // Ticks are milliseconds: with a start at 100000, 120000 of play and Tick at 130000, 90
        // seconds are left.
        m_ServiceUI.Open(
            m_InGameManager,
            m_StartResponse,
            CharaDatas,
            (setup.IngameStartTick + setup.IngameTime - Timeline.Tick) / 1000f
        );
        m_ServiceUI.ShowWaitForAR(m_IsAROn);
        Manage(AddPlayer<KingdomUserListTrackPlayer>(Info)).UpdateUserListEvent += m_ServiceUI.UpdateRankingInfo;
        SelectChara();
    }

    /// <summary>Hides the field in AR, where the viewer's own room takes its place.</summary>
    public override void OnChangeARActive(bool active)
    {
        // Kept even while the manager and the screen are missing; LoadField and TryBegin hand it
        // on once they are there.
        m_IsAROn = active;
        m_InGameManager?.OnChangeARActive(active);
        m_ServiceUI?.ShowWaitForAR(active && m_IsInGame);
    }

    /// <summary>
    /// Every turn starts here: at the beginning, after a death, after a failed purchase and when
    /// the player goes back. OnSelectChara removes the old thief, so IsPlayable is false until
    /// there is another.
    /// </summary>
    void SelectChara()
    {
        IsPlayedGame |= DeathCount > 0;
        m_InGameManager!.OnSelectChara();
        Dispatcher.Dispatch(Event.OnSelectState);
    }

    void StopPlay()
    {
        // Cleared before the field is taken away, so that a late answer to a purchase finds play
        // over and starts nothing.
        m_IsInGame = false;
        // Without a beginning the manager or the screen may still be null, and there is no play to
        // undo.
        if (!m_HasBegun)
            return;
        m_InGameManager!.OnResult();
        m_ServiceUI!.ShowWaitForAR(false);
        Dispatcher.Dispatch(Event.OnResult);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Neither the clock nor a scene that has just loaded calls back here, so both are polled
        // each frame.
        TryBegin();
        if (m_StartResponse is not { ShouldSendTransition: true } || m_InGameManager is not { IsPlayable: true })
            return;
        m_AreaBroadcastTimer += Clock.Delta;
        if (m_AreaBroadcastTimer <= Info.SetupInfo.UserActionInterval)
            return;
        m_AreaBroadcastTimer = 0;
        Report(KingdomTransitionType.Move);
    }

    /// <summary>Tells the server where the player is, so that the performer knows where to look.</summary>
    void Report(KingdomTransitionType type)
    {
        var api = new AppLiveGameKingdomSendTransitionApi();
        if (type == KingdomTransitionType.Death)
            Address(api.Param);
        else
            api.Param.LiveId = Comm!.LiveID;
        api.Param.RoundSettingId = Info.RoundSettingID;
        api.Param.Type = type;
        // Needs the player still on the field. On a side of 8 cut into 4 columns a cell is 2 wide,
        // so X 1 and Z 1 give 4 * 2 + 1 + 1 = 10. Without a player the centre would be reported,
        // here 11.
        api.Param.Transition = m_InGameManager!.GetUserArea();
        api.IgnoreError = true;
        NetworkManager.I.Request(api, ShowConnectingOption.None);
    }

    /// <summary>The player pays for his thief with the first pull at the lever, which sends him out.</summary>
    [EventHandler(KingdomUI.Event.ToStartBattle)]
    void RequestBuy(KingdomCharaData chara)
    {
        // Counts as played from the pull on, whether or not the purchase succeeds; RequestResult
        // sends this.
        IsPlayedGame = true;
        // Free thieves skip the purchase request. The saved note lets SetPrice count them as
        // bought when the viewer returns to the live, and OnEnd removes it.
        if (chara.GetCost() == 0)
        {
            m_ServiceUI!.OnBuy(chara);
            SaveData.I.Live.AddKingdomBoughtInfo(Comm!.LiveID, Info.LiveGameSettingID, chara.Id);
            SaveData.I.Save();
            m_InGameManager!.StartBattle();
            return;
        }
        var api = new AppLiveGameKingdomBuyApi();
        Address(api.Param);
        api.Param.RoundSettingId = Info.RoundSettingID;
        api.Param.ShopSettingId = chara.Id;
        api.Param.BeforeAmount =
            chara.PaymentType == ShopPaymentType.Gold
                ? UserManager.I.GetCurrentTotalGoldCount()
                : UserManager.I.GetCoinAmount();
        api.Param.Token = Utility.GenerateRandomString(32);
        NetworkManager.I.Request(
            api,
            _ =>
            {
                // The round may have ended while the server was answering; StopPlay has then
                // removed the thief, and there is nobody to send out.
                if (!this.Exists() || !m_IsInGame)
                    return;
                m_ServiceUI!.OnBuy(chara);
                m_InGameManager!.StartBattle();
            },
            () =>
            {
                // A failed purchase leads back to the choice, but not after the round, when
                // OnSelectChara would show the field again.
                if (this.Exists() && m_IsInGame)
                    SelectChara();
            }
        );
    }

    [EventHandler(KingdomUI.Event.ToBackSelect)]
    void ToBackSelect() => SelectChara();

    [EventHandler(CharaController.Event.UserGetPoint)]
    void OnUserPoint(CharaController chara)
    {
        // Added at once and, if the request fails, taken back by the same amount instead of
        // restoring an old count. With 3 pieces each, 5 grows to 8 and 11; when the first delivery
        // fails, 8 remain and the second still counts.
        SetCheese(CurrentCheeseCount + chara.Point);
        var api = new AppLiveGameKingdomAddPointApi();
        Address(api.Param);
        api.Param.RoundSettingId = Info.RoundSettingID;
        api.Param.ShopSettingId = chara.CharaId;
        NetworkManager.I.Request(
            api,
            response =>
            {
                if (!this.Exists())
                    return;
                if (response.Point > 0)
                    KingdomUI.ShowWon(chara.Point, response.Point);
                CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint).PlayGameCommon(Dispatcher);
            },
            () =>
            {
                if (this.Exists())
                    SetCheese(CurrentCheeseCount - chara.Point);
            },
            isBlockUI: false
        );
    }

    void SetCheese(int count)
    {
        CurrentCheeseCount = count;
        m_ServiceUI!.SetPoint(count);
    }

    [EventHandler(CharaController.Event.DeathEnd)]
    void OnDeath()
    {
        DeathCount++;
        if (!m_IsInGame)
            return;
        // Comes before SelectChara, which removes the player: GetUserArea would then no longer
        // find where he was caught.
        if (m_StartResponse!.ShouldSendTransition)
            Report(KingdomTransitionType.Death);
        SelectChara();
    }

    void RequestResult()
    {
        // Held back until there turns out to be nothing to show, or until the result's callback
        // runs; a new way out of the answer must resume them too.
        PauseNotifications();
        var api = new AppLiveGameKingdomCompleteApi();
        api.Param.RoundSettingId = Info.RoundSettingID;
        api.Param.PlayedGame = IsPlayedGame;
        api.Param.Log = new LiveGameKingdomCompleteLog { CatchCount = DeathCount };
        // There is no result without a screen or score boards. Who never began is left out only at
        // 0 points; with points he sees it all the same.
        Send(api, (AppLiveGameKingdomCompleteResponse response) =>
        {
            // Who comes in now, and had no part in it, has no result either.
            if (
                m_ServiceUI is null
                || !m_HasBegun && response.Point == 0
                || response.ScoreBoards is not { Length: > 0 } boards
            )
            {
                ResumeNotifications();
                return;
            }
            // Made now but played only in the callback below, so the gain doesn't run ahead of the
            // result.
            var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
            m_ServiceUI.StartResult(
                new SoloResultParam(
                    new GetPointByRangeUI.AnimParam
                    {
                        ResultScore = $"<size=40>{CurrentCheeseCount}コ</size> {response.Rank}位",
                        ScoreInfos = boards,
                        MyScoreIndex = GetPointByRangeUI.GetMyScoreIndex(response.Point, boards),
                    },
                    () =>
                    {
                        points.PlayGameCommon(Dispatcher);
                        ResumeNotifications();
                    }
                )
            );
        });
    }

    protected override void OnDispose()
    {
        // Its OnDestroyed gives back the lock on the stage's camera and hides the field, which
        // belongs to the stage's scene and isn't destroyed with the manager.
        m_InGameManager?.Object.Destroy();
        m_lightDepth.Free();
        base.OnDispose();
    }
}
