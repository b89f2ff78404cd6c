using Brevant.Live.Service;
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The current live. It registers a component for each kind of track.</summary>
public sealed class PellomaCommunication : PellomaCommBase
{
    public static new PellomaCommunication? I => PellomaCommBase.I as PellomaCommunication;

    public LiveInfo LiveInfo { get; private set; }

    public IFuture<bool> DoInitialize(PellomaCommImpl impl, object? param, LiveInfo liveInfo, IDispatcher dispatcher)
    {
        LiveInfo = liveInfo;
        Serializer.Install<StaticSerializerWrapper>();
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
        Register<GiftNoticeTrackInfo, GiftNoticeTrack>();
        Register<VoteQuestionTrackInfo, VoteQuestionTrack>();
        Register<LiveTrackInformationBanner, InformationTrack>();
        Register<NoticeTrackInfo, NoticeTrack>();
        Register<VoiceChatTrackInfo, VoiceChatTrack>();
        Register<GameRankingTrackInfo, GameRankingTrack>();
        Register<MovieTrackInfo, MovieTrack>();
        Register<CallOfferTrackInfo, CallOfferTrack>();
        Register<GayaTrackInfo, GayaTrack>();
        Register<SingServiceInfo, SingService>();
        Register<RpsServiceInfo, RpsService>();
        Register<QuizServiceInfo, QuizService>();
        Register<AmidaServiceInfo, AmidaService>();
        Register<BingoServiceInfo, BingoService>();
        Register<BurgerServiceInfo, BurgerService>();
        Register<WatchServiceInfo, WatchService>();
        Register<MeteoServiceInfo, MeteoService>();
        Register<ShinobiServiceInfo, ShinobiService>();
        Register<UfoServiceInfo, UFOService>();
        Register<RocketServiceInfo, RocketService>();
        Register<LetterServiceInfo, LetterService>();
        Register<TitleServiceInfo, TitleService>();
        Register<LpgTitleServiceInfo, LpgTitleService>();
        Register<StageMoveServiceInfo, StageMoveService>();
        Register<TransitionServiceInfo, TransitionService>();
        Register<KingdomServiceInfo, KingdomService>();
        Register<ZombieServiceInfo, ZombieService>();
        Register<ZombieIntrasquadServiceInfo, ZombieIntrasquadService>();
        Register<PchatServiceInfo, PChatService>();
        Register<VisitServiceInfo, VisitService>();
        Register<MoleServiceInfo, MoleService>();
        Register<HalServiceInfo, HalService>();
        Register<MinorityServiceInfo, MinorityService>();
        Register<BirdServiceInfo, BirdService>();
        Register<PenguinServiceInfo, PenguinService>();
        Register<FruitsServiceInfo, FruitsService>();
        Register<FieldBattleServiceInfo, FieldBattleService>();
        Register<TransitionTrackInfo, TransitionTrack>();
        Register<NamePlateTrackInfo, NamePlateTrack>();
        Register<DelayRefreshTrackInfo, DelayRefreshTrack>();
    }

    void Register<TInfo, TTrack>()
        where TInfo : TrackInfo
        where TTrack : Component, ITrack, new() => Tracks!.Provider.Register<TInfo, TTrack>(Transform);
}
