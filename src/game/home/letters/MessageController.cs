/*
 * Asks the server for a new gift message, announces it, and turns a chosen letter or a news film
 * into a live scene. Both kinds start with a request, whose response `Play` packs into
 * `m_CangeSceneParam` before `PreDownload` asks about the assets. Letters from the list and news
 * then change the scene directly. From the notice, the opening animation runs first, and its
 * `GoToMessage` event brings control back to `GoToMessageScene`. `OnUpdate` has to be called
 * regularly, because it runs down the timer that spaces the requests.
 */
using Brevant.Audio;
using Brevant.DesktopPhone;
using Brevant.Live;
using Brevant.Net;
using Brevant.Share;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using QuorixNative;
using LiveType = Brevant.LiveController.LiveType;

namespace Brevant;

/// <summary>Learns of letters from performers, announces them, and plays them, and the films of the news, as lives.</summary>
public class MessageController : OutGameController
{
    public enum ReceiveEvent
    {
        /// <summary>With a `UserGiftMessage`.</summary>
        ShowGift = 0,

        /// <summary>With the id of the news.</summary>
        ShowNews = 1,
        UpdateGift = 2,

        /// <summary>With a `UserGiftMessage`, or none.</summary>
        Notice = 3,
    }

    /// <summary>Seconds between two questions for new ones.</summary>
    const float MessageUpdateApiInterval = 15;

    /// <summary>
    /// Seconds left before the next request may go out. It starts at 0, so the first one is sent
    /// without waiting.
    /// </summary>
    float m_Timer;

    /// <summary>The letter that was announced last. The servers name it until the player has seen it.</summary>
    string? m_Announced;

    /// <summary>What plays once the notice has opened its letter.</summary>
    ChangeSceneParam? m_CangeSceneParam;

    bool CanRequestMessageUpdateApi => m_Timer <= 0;

    public override void Initialize(AppGameScene scene, IDispatcher dispatcher, UIGameStacker uiStacker)
    {
        base.Initialize(scene, dispatcher, uiStacker);
        // The event holds on to this controller from here on, so each `Initialize` needs its
        // `Dispose`.
        NativePushService.OnPushMessageReceived += OnGiftMessageReceive;
    }

    public override void Dispose()
    {
        // Undoes the subscription made in `Initialize`. Left in place, a push would still reach
        // this controller after it was disposed.
        NativePushService.OnPushMessageReceived -= OnGiftMessageReceive;
        base.Dispose();
    }

    public void OnUpdate(float deltaTime)
    {
        // Counting stops at the first value of 0 or less. With 0.01 left and a frame of 0.03 the
        // timer rests at -0.02, which is why the test for a new request is `<= 0` and not `== 0`.
        if (m_Timer > 0)
            m_Timer -= deltaTime;
    }

    /// <summary>
    /// Nothing is read from the push itself; it only prompts a question to the server. A push that
    /// comes while the timer still runs is dropped, not kept for later.
    /// </summary>
    void OnGiftMessageReceive(PushMessage message) => UpdateGiftMessage();

    [EventHandler(ReceiveEvent.UpdateGift)]
    void UpdateGiftMessage()
    {
        if (!CanRequestMessageUpdateApi)
            return;
        // Set before the answer is known, so a request that fails uses up the interval too. After
        // a request at 0 s, a call at 10 s returns above, and one after 15 s is sent.
        m_Timer = MessageUpdateApiInterval;
        var api = new GiftMessageUpdateApi();
        api.OnSuccess += response => PushGiftNoticeUI(response.UserGiftMessage);
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    [EventHandler(ReceiveEvent.Notice)]
    void PushGiftNoticeUI(UserGiftMessage? message)
    {
        // Only the last id is kept for comparison. If the answers name letters A, A, B in turn,
        // the second A stops here and B gets a notice of its own.
        if (message is null || message.UserGiftMessageId == m_Announced)
            return;
        m_Announced = message.UserGiftMessageId;
        m_Dispatcher.Dispatch(
            NoticeController.ReceiveEvent.Open,
            new NoticeController.Param(
                NoticeController.Type.Gift,
                new UIAGiftMessageNotice.Param
                {
                    Dispatcher = m_Dispatcher,
                    Message = message,
                    OnButtonOpen = () => GoToGift(message, fromNoticeUI: true),
                }
            )
        );
        m_Dispatcher.Dispatch(UIAGiftMessageButton.ReceiveEvent.ActiveBadge, true);
    }

    [EventHandler(ReceiveEvent.ShowGift)]
    void OnGiftPlay(UserGiftMessage message) => GoToGift(message, fromNoticeUI: false);

    /// <summary>
    /// Only the id of the given letter is sent; what gets played comes from the response.
    /// `CancelNotice`, passed as the last callback, dispatches `CancelDownload`, on which an open
    /// notice lets the player press its buttons again.
    /// </summary>
    void GoToGift(UserGiftMessage message, bool fromNoticeUI) =>
        NetworkManager.I.Request(
            new GiftMessagePlayApi
            {
                Param = { UserGiftMessageId = message.UserGiftMessageId, FromPreview = fromNoticeUI },
            },
            response =>
                Play(
                    LiveType.Gift,
                    response.GiftMessageAssetNameInfo,
                    new LiveDataSet
                    {
                        CdnResource = response.CdnResource,
                        MessagePresentInfo = MessagePresentInfo.Create(
                            response.UserGiftMessage,
                            response.Presents,
                            response.StartTick,
                            response.SkipTick
                        ),
                    },
                    new LiveScene.MessageLiveParam
                    {
                        IsFirstPriority = response.UserGiftMessage.IsFirstPriority,
                        FromNoticeUI = fromNoticeUI,
                    }
                ),
            CancelNotice
        );

    /// <summary>
    /// A news film carries no present info, so `Play` gives it a start tick of -1.
    /// </summary>
    [EventHandler(ReceiveEvent.ShowNews)]
    void OnNewsPlay(int newsId) =>
        NetworkManager.I.Request(new NewsPlayMessageApi { Param = { Id = newsId } }, response =>
            Play(
                LiveType.News,
                response.GiftMessageAssetNameInfo,
                new LiveDataSet { CdnResource = response.CdnResource },
                new LiveScene.MessageLiveParam()
            )
        );

    void Play(LiveType type, GiftMessageAssetNameInfo assets, LiveDataSet dataSet, LiveScene.MessageLiveParam message)
    {
        var scene = AppGameSceneManager.Instance!.GetCurrentScene();
        // This live is put together on the spot and not taken from an archive, so it gets -1 for
        // an id and only the performer is filled in.
        var live = new LiveArchive
        {
            Live = new LiveForUser { Id = -1, PellomaId = assets.PellomaId },
        };
        // The start tick comes from the present info: 1200 there stays 1200, and without any info
        // it becomes -1.
        var info = new LiveInfo(type, live, dataSet, dataSet.MessagePresentInfo?.StartTick ?? -1);
        // Kept in a field and not dispatched here, because the change may have to wait for the
        // notice's animation. It must be set before `PreDownload`, whose callback can lead
        // straight to `GoToMessageScene`. The third argument of `LiveParam` is true only when the
        // present scene is a `MyRoomScene` outside its home state.
        m_CangeSceneParam = new ChangeSceneParam
        {
            Change = typeof(LiveScene),
            Param = new LiveScene.LiveParam(info, scene, scene is MyRoomScene room && !room.IsHomeState(), message),
        };
        PreDownload(assets, message.FromNoticeUI);
    }

    /// <summary>Downloads a letter's assets. From the notice the letter is opened first; else the scene changes during the download.</summary>
    void PreDownload(GiftMessageAssetNameInfo assets, bool fromNoticeUI)
    {
        // Turned into an array because the confirmation and the download both read it. The bare
        // iterator would load the character data and build all paths again on each pass.
        var names = GetAssetNames(assets).ToArray();
        var downloader = ResourceManager.I.PreDownloader;
        downloader
            .PreDownloadConfirm(names, out _, cancelable: true)
            .ObserveSuccess(result =>
            {
                // On cancel nothing dispatches the stored scene parameter, and the next `Play`
                // replaces it.
                if (result == PreDownloader.Result.Cancel)
                {
                    CancelNotice();
                    return;
                }
                // The download is handed to the scene with `WaitDestroy`, and the code below goes
                // on without waiting for it here. A result that is neither `Cancel` nor `Download`
                // skips this step and goes on as well.
                if (result == PreDownloader.Result.Download)
                    AppGameSceneManager.Dispatch(
                        AppGameScene.AbstractEvent.WaitDestroy,
                        downloader.PreDownloadImpl(names)
                    );
                // The notice answers `Play` with its opening animation, and the scene changes when
                // that animation reports back.
                if (fromNoticeUI)
                    m_Dispatcher.Dispatch(UIAGiftMessageNotice.ReceiveEvent.Play);
                else
                    GoToMessageScene();
            });
    }

    void CancelNotice() => m_Dispatcher.Dispatch(UIAGiftMessageNotice.ReceiveEvent.CancelDownload);

    [EventHandler(UIAGiftMessageNotice.Event.GoToMessage)]
    void GoToMessageScene() => AppGameSceneManager.Dispatch(AppGameScene.AbstractEvent.ChangeScene, m_CangeSceneParam);

    /// <summary>All bundles that the letter needs.</summary>
    internal static IEnumerable<string> GetAssetNames(GiftMessageAssetNameInfo assets)
    {
        // Model paths are added only for an id of 1 or more, and only if the character data loads.
        // Otherwise the remaining assets are still listed.
        if (assets.PellomaId >= 1 && CharacterData.Load() is { } characters)
            foreach (var path in characters.GetModelPath(assets.PellomaId))
                yield return path;
        if (assets.LiveStage is not null)
            yield return assets.LiveStage.Path;
        // A missing list counts as empty, and ids of 0 or less are passed over: [0, 12, -1] gives
        // one path, for 12. The sound effects below follow the same rule.
        foreach (var id in (assets.BgmIds ?? []).Where(id => id > 0))
            yield return string.Format(SoundResourceHolder.BgmAssetPathFormat, id);
        foreach (var id in (assets.SeIds ?? []).Where(id => id > 0))
            yield return string.Format(SoundResourceHolder.SeAssetPathFormat, id);
        foreach (var name in assets.ObjectNames ?? [])
            yield return $"Live/Track/Objects/{name}";
        // Asked for even when the performer's id is below 1, with an empty array when there are no
        // settings.
        foreach (var path in LiveInitialize.GetServiceAssetPath(assets.PellomaId, assets.LiveGameSettingForUsers ?? []))
            yield return path;
    }
}
