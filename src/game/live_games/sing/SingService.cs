/*
 * Runs the song part of a live by turning track data into events on the Dispatcher.
 * OnInitializeImpl sets up the steps, pushes UISing and adds two media players; OnSync then
 * follows the status and picks the current colour asset. Lyric changes go to UISing, while light
 * changes go to the audience and the stage light with colours looked up in the loaded asset. The
 * UI, the assets and the stage may each become ready at a different moment, so OnUpdate, the load
 * callbacks and EnableForceUpdate bring late ones up to date.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Service;

namespace Brevant.Live.Service;

/// <summary>A song in a live: shows its lyrics, and lights audience, beams and stage in its colours.</summary>
public class SingService : AppGameService<SingServiceInfo>
{
    readonly Dictionary<int, LiveColorData> m_ColorAssetCache = [];
    /// <summary>
    /// An id goes in before its load starts, so syncs that arrive while the asset is still loading
    /// don't start a second load.
    /// </summary>
    readonly HashSet<int> m_RequestedColors = [];
    GameServiceSteps<SingService, SingStatus> m_Steps;
    AudioSyncMediaPlayer m_SyncPlayer;
    IFuture<UISing> m_UICreating;
    LiveAudience? m_Audience;
    LiveStageLight? m_StageLight;
    LiveStageColorHandler? m_ColorHandler;
    int m_CurrentColorId;

    /// <summary>
    /// UISing handles these. ChangeLyric carries a LyricMediaData, DisplayTitle a SongData and
    /// LoadTitleSprite the array of addresses; the other two carry nothing.
    /// </summary>
    public enum Event
    {
        ChangeLyric = 0,
        ClearLyric = 1,
        DisplayTitle = 2,
        HideTitle = 3,
        LoadTitleSprite = 4,
    }

    public override bool IsArchiveSeekable => true;
    public override bool IsArchiveSkipable => true;
    protected override string LogoAssetPath => "";
    protected override bool IgnoreLoadLogo => true;
    /// <summary>
    /// Null until the current asset has loaded; light events sent before then carry the colour id
    /// with null colours.
    /// </summary>
    LiveColorData? ColorData => m_ColorAssetCache.GetValueOrDefault(m_CurrentColorId);

    protected override void OnInitializeImpl(SingServiceInfo info)
    {
        m_Steps = Manage(new GameServiceSteps<SingService, SingStatus>(this, new Begin(), new End()));
        foreach (
            var status in new[]
            {
                SingStatus.Prepared,
                SingStatus.BeforeSingTalk,
                SingStatus.Singing,
                SingStatus.AfterSingTalk,
            }
        )
            m_Steps.Add(status, new GameServiceSteps<SingService, SingStatus>.Plain());
        m_Steps.Add(SingStatus.PrepareEnd, new PrepareEnd());

        m_UICreating = UIStacker.Push<UISing>(UISing.AssetPath, new UISing.Param { Dispatcher = Dispatcher });
        // UISing binds to the Dispatcher as it opens, so the titles wait for the push to succeed;
        // sent earlier, they would find no handler.
        m_UICreating.ObserveSuccess(_ => LoadTitles(info));
        LoadColors(info);
        Manage(AddPlayer<SingLyricTrackPlayer>(info)).OnChange += OnChangeLyric;
        m_SyncPlayer = Manage(AddPlayer<AudioSyncMediaPlayer>(info));
        m_SyncPlayer.OnPsylliumAnimationChanged += OnChangePsyllium;
        m_SyncPlayer.OnStageLightChanged += OnChangeStageLight;
        // Started last, when the players and their handlers are in place.
        m_Steps.Start();
    }

    /// <summary>
    /// Begin calls this. Whatever the live type, the steps enter as Expired and then follow the
    /// status that the info holds now.
    /// </summary>
    protected override void OnEntry(LiveController.LiveType liveType, int liveGameSettingId)
    {
        base.OnEntry(liveType, liveGameSettingId);
        m_Steps.Enter(EntryStatus.Expired);
        m_Steps.Follow(Info.Status, Info);
    }

    /// <summary>Viewers who join late see the song as well.</summary>
    protected override void OnSync(SingServiceInfo info)
    {
        SetStateName(GetType().Name, info.Status.ToString());
        m_Steps.Follow(info.Status, info);
        // Sent with each sync, but UISing keeps the first array it gets.
        LoadTitles(info);
        // After a jump in a recording it is another song.
        LoadColors(info);
        // Without this return each sync would search the scene for the colour handler again. When
        // the id goes from 0 to 7, ApplyColors works at once if asset 7 is cached; if not, the
        // load callback applies it later.
        if (info.CurrentColorAssetID == m_CurrentColorId)
            return;
        m_CurrentColorId = info.CurrentColorAssetID;
        ApplyColors();
    }

    protected override void OnForceSync(long tick, SingServiceInfo info)
    {
        // The old line and title are cleared before the base handles the jump, so the new place
        // starts from an empty screen.
        if (m_UICreating.Succeeded)
            Dispatcher.Dispatch(Event.ClearLyric);
        base.OnForceSync(tick, info);
    }

    /// <summary>Looks for the stage in each frame: it may come later than the song. A new one hears the song's colours at once.</summary>
    protected override void OnUpdate()
    {
        if (!m_Audience.Exists() && SceneObject.FindAny<LiveAudience>() is { } audience)
        {
            m_Audience = audience;
            audience.Setup(Dispatcher);
            // Sticks found after a change have missed its event, so the player is asked to report
            // again.
            m_SyncPlayer.EnableForceUpdate();
        }
        if (!m_StageLight.Exists() && SceneObject.FindAny<LiveStageLight>() is { } light)
        {
            m_StageLight = light;
            light.Setup(Dispatcher);
            m_SyncPlayer.EnableForceUpdate();
        }
        // Repeats in each frame until a handler is found, and again once that one is gone, for
        // example with its stage.
        if (!m_ColorHandler.Exists())
            ApplyColors();
    }

    /// <summary>Does nothing: a song that stops arriving ends without a message.</summary>
    protected override void OnAutoDispose() { }

    protected override void OnDispose()
    {
        Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);
        // The colours are reset before the objects are disposed, and the base comes last because
        // the Dispatcher is still needed above. Both objects are null if no stage ever came.
        m_Audience?.ChangeColor(null);
        m_Audience?.Dispose();
        m_StageLight?.ChangeColor(null);
        m_StageLight?.Dispose();
        base.OnDispose();
    }

    void LoadTitles(SingServiceInfo info)
    {
        // UISing passes the array to Array.ConvertAll, which throws on null.
        if (info.SongTitleUrls is not null)
            Dispatcher.Dispatch(Event.LoadTitleSprite, info.SongTitleUrls);
    }

    void LoadColors(SingServiceInfo info)
    {
        // A missing list counts as empty. Add returns false for a known id, so [3, 3, 5] starts
        // two loads.
        foreach (var id in info.ColorAssetIDList ?? [])
            if (m_RequestedColors.Add(id))
                LoadColors(id);
    }

    void LoadColors(int id) =>
        AppAssetBundleLoader
            .Load<LiveColorData>(string.Format(LiveColorData.AssetBundlePathFormat, id))
            .ObserveSuccess(colors =>
            {
                // The order matters: TryAdd stores the colours even when the id isn't current. If
                // 5 arrives while 7 is current, 5 is kept for a later switch and nothing changes
                // on the stage.
                if (!this.Exists() || !m_ColorAssetCache.TryAdd(id, colors) || id != m_CurrentColorId)
                    return;
                ApplyColors();
                // Light events may already have gone out with null colours, so they are asked for
                // again. The player is null if a load finishes while OnInitializeImpl is still
                // running, as the loads start before it is added.
                m_SyncPlayer?.EnableForceUpdate();
            });

    void ApplyColors()
    {
        // Needs a loaded asset with at least one object; the first one is used. If no handler is
        // in the scene, the field becomes null and OnUpdate tries again.
        if (ColorData is not { Objects: [var first, ..] })
            return;
        m_ColorHandler = SceneObject.FindAny<LiveStageColorHandler>();
        m_ColorHandler?.Set(first);
    }

    void OnChangeLyric(LyricMediaData lyric)
    {
        if (!m_UICreating.Completed)
            return;
        // Title lines steer the title and never reach the lyric text. A Title with empty text
        // hides it, and one with any text shows Info.SongData instead of that text. An empty Word
        // line still goes out as ChangeLyric and blanks the line.
        if (lyric.LyricType != LyricDataType.Title)
            Dispatcher.Dispatch(Event.ChangeLyric, lyric);
        else if (string.IsNullOrEmpty(lyric.CurrentLyric))
            Dispatcher.Dispatch(Event.HideTitle);
        else
            Dispatcher.Dispatch(Event.DisplayTitle, Info.SongData);
    }

    void OnChangePsyllium(PsylliumAnimationMediaData data)
    {
        // After a jump, or before the stage is there, the sticks hear of it late: then they begin further on.
        var late = (Timeline.Tick - data.Tick) / 1000f;
        // With data at tick 5000, the timeline at 7000, speed 1.5 and offset 0.5, `late` is 2 and
        // the sticks begin at 0.5 + 2 * 1.5 = 3.5.
        Dispatcher.Dispatch(
            LiveAudience.RecvEvent.ChangePsylliumAnimation,
            new LiveAudience.ChangePsylliumAnimationParam(
                Psyllium.Convert(data.AnimationType),
                data.AnimationSpeed,
                data.AnimationOffset + late * data.AnimationSpeed
            )
        );
        Dispatcher.Dispatch(
            LiveAudience.RecvEvent.ChangePsylliumColor,
            new LiveAudience.ChangePsylliumColorParam(
                data.ColorID,
                ColorData?.FindPsylliumColorData(data.ColorID),
                IsClear: false
            )
        );
    }

    void OnChangeStageLight(StageLightMediaData data)
    {
        // Forced updates go on until the audience is there to hear them; a stage light found later
        // turns them on again.
        if (m_Audience.Exists())
            m_SyncPlayer.DisableForceUpdate();
        Dispatcher.Dispatch(
            LiveStageLight.RecvEvent.ChangeColor,
            new LiveStageLight.ChangeColorParam(
                data.ColorID,
                ColorData?.FindBeamLightColorData(data.ColorID),
                IsClear: false
            )
        );
    }

    sealed class Begin : ServiceState<SingService>
    {
        protected override void Start()
        {
            var request = new AppLiveGameSingPrepareApi
            {
                Param = { LiveId = Owner.Comm!.LiveID, LiveGameSettingId = Owner.Info.LiveGameSettingID },
            };
            LiveNetWorkRequest.RequestPrepare(request, Owner.LiveType, false, null);
            // Follows the request directly, without waiting for an answer. Comm must be set by the
            // time this step starts.
            Owner.OnEntry(Owner.LiveType, Owner.Info.LiveGameSettingID);
        }
    }

    /// <summary>Before the end, a viewer who is about to throw a gift puts it back.</summary>
    sealed class PrepareEnd : ServiceState<SingService>
    {
        protected override void Start() => Owner.Dispatcher.Dispatch(TransitionTrack.Event.CancelGift, true);
    }

    sealed class End : ServiceState<SingService>
    {
        protected override void Start() =>
            LiveNetWorkRequest.RequestEnd(
                new AppLiveGameSingEndApi
                {
                    Param = { LiveId = Owner.Comm!.LiveID, LiveGameSettingId = Owner.Info.LiveGameSettingID },
                },
                Owner.LiveType
            );
    }
}
