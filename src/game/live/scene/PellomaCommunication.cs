/*
 * Sets up the running live and tells its track provider which component plays which kind of track.
 * `DoInitialize` keeps the `LiveInfo`, installs the game's serializer and then hands over to the
 * base class with the live's id, the dispatcher and the prepares of its data set. The override
 * `OnInitialize` fills the provider with pairs of an info type and a component type, through the
 * private `Register`. A track whose info type has no pair here gets none from this class.
 */
using Brevant.Live.Service;
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The current live. It registers a component for each kind of track.</summary>
public sealed class PellomaCommunication : PellomaCommBase
{
    /// <summary>
    /// Hides the base's `I` to give the narrower type. The `as` yields null both when there is no
    /// instance and when the instance is of another class, so callers have to check.
    /// </summary>
    public static new PellomaCommunication? I => PellomaCommBase.I as PellomaCommunication;

    /// <summary>
    /// Null until `DoInitialize` has run, although the type doesn't say so.
    /// </summary>
    public LiveInfo LiveInfo { get; private set; }

    public IFuture<bool> DoInitialize(PellomaCommImpl impl, object? param, LiveInfo liveInfo, IDispatcher dispatcher)
    {
        // Set before the base initialises, so that whatever runs during that call can already read
        // it.
        LiveInfo = liveInfo;
        Serializer.Install<StaticSerializerWrapper>();
        // Without a data set the prepares are passed as null; the id comes from the live data and
        // is needed in every case.
        return DoInitialize(impl, param, liveInfo.LiveData.GetLiveId(), dispatcher, liveInfo.DataSet?.LiveGamePrepares);
    }

    protected override void OnInitialize()
    {
        Register<AudioTrackInfo, AudioTrack>();
        Register<AvatarTrackInfo, AvatarTrack>();
        Register<CameraTrackInfo, CameraTrack>();
        Register<ObjectTrackInfo, ObjectTrack>();
        Register<InstrumentTrackInfo, InstrumentTrack>();
        Register<AccessoryTrackInfo, AccessoryTrack>();
        Register<SceneTrackInfo, SceneTrack>();
        Register<SoundTrackInfo, SoundTrack>();
        Register<LiveTrackInfo, LiveTrack>();
        Register<LiveUITrackInfo, LiveUITrack>();
        Register<ChatTrackInfo, ChatTrack>();
        Register<VoiceChatTrackInfo, VoiceChatTrack>();
        Register<GiftNoticeTrackInfo, GiftNoticeTrack>();
        Register<TitleServiceInfo, TitleService>();
        Register<LpgTitleServiceInfo, LpgTitleService>();
        Register<BingoServiceInfo, BingoService>();
        Register<RpsServiceInfo, RpsService>();
        Register<QuizServiceInfo, QuizService>();
        Register<WatchServiceInfo, WatchService>();
        Register<MoleServiceInfo, MoleService>();
        Register<ZombieServiceInfo, ZombieService>();
        Register<PchatServiceInfo, PChatService>();
        Register<ShinobiServiceInfo, ShinobiService>();
        Register<MinorityServiceInfo, MinorityService>();
        Register<LetterServiceInfo, LetterService>();
        Register<KingdomServiceInfo, KingdomService>();
        Register<UfoServiceInfo, UFOService>();
        Register<HalServiceInfo, HalService>();
        Register<MeteoServiceInfo, MeteoService>();
        Register<FieldBattleServiceInfo, FieldBattleService>();
        Register<AmidaServiceInfo, AmidaService>();
        Register<RocketServiceInfo, RocketService>();
        Register<VisitServiceInfo, VisitService>();
        Register<FruitsServiceInfo, FruitsService>();
        // The type arguments alone make the pair, so the names needn't match, as here.
        Register<LiveTrackInformationBanner, InformationTrack>();
        Register<TransitionServiceInfo, TransitionService>();
        Register<ZombieIntrasquadServiceInfo, ZombieIntrasquadService>();
        Register<PenguinServiceInfo, PenguinService>();
        Register<GameRankingTrackInfo, GameRankingTrack>();
        Register<NoticeTrackInfo, NoticeTrack>();
        Register<MovieTrackInfo, MovieTrack>();
        Register<CallOfferTrackInfo, CallOfferTrack>();
        Register<SingServiceInfo, SingService>();
        Register<TransitionTrackInfo, TransitionTrack>();
        Register<VoteQuestionTrackInfo, VoteQuestionTrack>();
        Register<GayaTrackInfo, GayaTrack>();
        Register<BirdServiceInfo, BirdService>();
        Register<NamePlateTrackInfo, NamePlateTrack>();
        Register<DelayRefreshTrackInfo, DelayRefreshTrack>();
        Register<StageMoveServiceInfo, StageMoveService>();
        Register<BurgerServiceInfo, BurgerService>();
    }

    /// <summary>
    /// The constraints let the compiler reject a pair whose info isn't a `TrackInfo` or whose
    /// component isn't an `ITrack`. `Tracks` must exist by now, or this throws.
    /// </summary>
    void Register<TInfo, TTrack>()
        where TInfo : TrackInfo
        where TTrack : Component, ITrack, new() => Tracks!.Provider.Register<TInfo, TTrack>(Transform);
}
