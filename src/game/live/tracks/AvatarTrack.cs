/*
 * Builds a performer's model and drives it with pose, lip sync and facial data. OnSync passes a
 * new CharaID to CreateAvatar, which works out a description of the costume; CreateImpl runs
 * Create for it, which loads a whole model or combines parts, and for a first model calls Begin to
 * connect the track players. ApplyRenderer waits for that and then sets colour and visibility.
 * OnInitialize must come first, because it makes m_Ornament, and the dispatcher must be set before
 * that.
 */
using System.Collections;
using Brevant.Share;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using AccessoryType = Brevant.AvatarOrnament.AccessoryType;
using Holder = Quorix.AssetBundles.Holder;
using PartsType = Brevant.ModelCombine.PartsType;

namespace Brevant.Live;

/// <summary>A performer on the stage. She wears what the viewer has chosen for her only in broadcasts and in a new user's first lives.</summary>
public partial class AvatarTrack : TrackBase<AvatarTrackInfo>, IRequireDispatcher, IARObserver
{
    const string WholeFolder = "Character/OneModel/";

    /// <summary>A performer's model waits here, out of sight, until her first motion data arrives.</summary>
    static readonly Vector3 BelowStage = new(0, -5, 0);

    /// <summary>
    /// Names under which m_renderAppiyer knows the parts, used to unregister those a new costume
    /// replaces.
    /// </summary>
    static readonly Dictionary<PartsType, string> PartsNameMap = new()
    {
        [PartsType.Body] = "mdl_body",
        [PartsType.Face] = "mdl_face",
        [PartsType.Hair] = "mdl_hair",
    };

    PoseTrackPlayer? m_PosePlayer;
    LipSyncTrackPlayer m_lipsyncPlayer;
    FacialTrackPlayer m_facialPlayer;
    /// <summary>
    /// The CharaID whose model was last requested; the same one again doesn't rebuild it.
    /// </summary>
    string m_AvatarId = "";
    SceneObject? m_Object;
    RunningTask? m_CreateCoroutine,
        m_ApplyRenderCoroutine;
    /// <summary>
    /// The colour last applied; Clear until there's been one.
    /// </summary>
    Color m_currentColor = Color.Clear;
    int m_PellomaId;

    /// <summary>An accessory of the viewer's is on its way.</summary>
    bool m_IsPuttingOn;
    ActorInfomation? m_ActorInfo;
    ModelCombine? m_ModelCombine;
    AvatarOrnament m_Ornament;
    Holder? m_TippingHolder;
    CameraHitTransparent? m_HitTransparent;
    RendererApplier? m_renderAppiyer;

    public IDispatcher? Dispatcher { get; private set; }

    public enum Event
    {
        DispActorName = 0,
    }

    static bool HasOwnOrnaments => PellomaCommBase.I is { IsRealtimeLive: true } || SaveData.I.Live.IsOpeningLive;

    public void SetDispatcher(IDispatcher? dispatcher) => Dispatcher = dispatcher;

    protected override void OnInitialize(AvatarTrackInfo info)
    {
        IsLoading = true;
        if (m_PosePlayer is null)
        {
            m_PosePlayer = Manage(AddPlayer<PoseTrackPlayer>(info));
            m_lipsyncPlayer = Manage(AddPlayer<LipSyncTrackPlayer>(info));
            m_facialPlayer = Manage(AddPlayer<FacialTrackPlayer>(info));
        }
        // Made anew on each initialisation, unlike the players, and given the dispatcher as it is
        // now.
        m_Ornament = new AvatarOrnament(Transform, info.CharaID, Dispatcher);
        Dispatcher?.Bind(this);
    }

    protected override void OnSync(AvatarTrackInfo info)
    {
        // Starts the creation first, as ApplyRenderer waits for m_CreateCoroutine.
        CreateAvatar(info);
        m_ApplyRenderCoroutine?.Stop();
        m_ApplyRenderCoroutine = Run(ApplyRenderer(info));
        Dispatcher?.Dispatch(Event.DispActorName, new UILiveActorName.EventParam(info.Flag, ""));
        IsLoading = false;
    }

    protected override void OnDispose()
    {
        // A build or an accessory that's under way won't report its end any more, so this does it.
        if (m_IsPuttingOn || m_CreateCoroutine is { IsCompleted: false })
            TellLoading(false);
        // Keeps the accessory's callback from reporting and touching the model after disposal.
        m_IsPuttingOn = false;
        m_Ornament.Dispose();
        m_TippingHolder?.Release(unloadAll: true);
        Dispatcher?.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Unregister, this);
        Dispatcher?.Unbind(this);
        m_renderAppiyer?.Dispose();
    }

    void CreateAvatar(AvatarTrackInfo info)
    {
        if (info.CharaID == m_AvatarId || string.IsNullOrEmpty(info.CharaID))
            return;
        // With m_Object null, Create treats the next model as a first one and calls Begin; with
        // m_ModelCombine null, the parts are built from nothing instead of combined.
        m_Object?.Destroy();
        m_Object = null;
        m_ModelCombine = null;
        m_AvatarId = info.CharaID;
        m_Ornament.SetDefaultCostume(m_AvatarId);
        var description = m_AvatarId;
        if (HasOwnOrnaments && SaveData.I.Live.GetOrnamentInfo(ModelCombine.ConvertPellomaId(m_AvatarId)) is { } worn)
        {
            description = ModelCombine.ConvertCostumeFiles(m_AvatarId, worn.costumeIds);
            // If the files come out as the plain id, the default costume set above stays.
            if (description != m_AvatarId)
                m_Ornament.ChangeCostume(description);
            m_Ornament.LoadRequest(CreateAccessoryInfoList(worn.attachedCostumeIds, AccessoryType.AttachedCostume));
        }
        CreateImpl(description, isEffect: false);
    }

    List<AvatarOrnament.AccessoryInfo> CreateAccessoryInfoList(int[]? ids, AccessoryType type)
    {
        var infos = AvatarOrnament.GetAccessoryInfoList(ids, type);
        // Accessories take the performer's tint, if the track gives one.
        if (Info.Color is not null)
            infos.ForEach(one => one.MultColor = Info.Color.ToColor());
        return infos;
    }

    void CreateImpl(string description, bool isEffect)
    {
        if (description == "")
            return;
        // The latest request wins: a build that's still running is dropped.
        m_CreateCoroutine?.Stop();
        m_CreateCoroutine = Run(Create(description, isEffect));
    }

    IEnumerator Create(string description, bool isEffect)
    {
        TellLoading(true);
        // Decided before loading, since m_Object is set further down.
        var isFirst = m_ActorInfo is null || m_Object is null;
        if (isFirst)
            Transform.LocalPosition = BelowStage;
        // A description with a colon lists part files, so "a:b" becomes the files a and b; one
        // without names a whole model in WholeFolder.
        if (!description.Contains(':'))
        {
            var template = ResourceManager.I.Load<SceneObject>(WholeFolder + description);
            yield return template;
            m_Object = template.Value.Copy(Object);
            m_ActorInfo = m_Object.GetOrAdd<ActorInfomation>();
        }
        else
            yield return CreateFromParts(description.Split(':'));
        // Comes before AfterCreateModel, so that the accessories which Begin requests are already
        // known to m_Ornament.
        if (isFirst)
            Begin(m_Object!, m_ActorInfo!);
        yield return m_Ornament.AfterCreateModel(
            m_ActorInfo,
            isFirst,
            isCreateShadow: true,
            Info.Color is null ? null : new RendererApplier.Info(Info.Color.ToColor(), Info.IsActive)
        );
        if (isEffect && m_ActorInfo?.BodyRenderer is { } body)
            LiveTippingEffect.Create(
                m_TippingHolder,
                body.Object,
                isCostume: true,
                OnMaterialRevert,
                AvatarOrnament.kMatCapColorProperty
            );
        // Lets ApplyRenderer go on, and tells OnDispose that nothing is left to report.
        m_CreateCoroutine = null;
        TellLoading(false);
    }

    IEnumerator CreateFromParts(string[] files)
    {
        ModelCombine.Response response;
        // The first costume builds the model and yields the combiner and holder that later ones
        // reuse.
        if (m_ModelCombine is null)
        {
            var building = ModelCombine.Build(files, Transform, isCreateDefaultAccessory: false, isCreateShadow: true);
            yield return building;
            (m_ModelCombine, m_TippingHolder, response) = building.Value;
            m_renderAppiyer = new RendererApplier(response.Model, AvatarOrnament.kMatCapColorProperty);
        }
        else
        {
            var combining = m_ModelCombine.Combine(
                files,
                isCreateDefaultAccessory: false,
                isCreateShadow: true,
                m_TippingHolder,
                m_Ornament
            );
            yield return combining;
            response = combining.Value;
            yield return null;
            m_ModelCombine.UpdateSpringManager();
            // Replaced parts leave m_renderAppiyer before the new model is registered, so that it
            // keeps no renderers that are gone; parts without an entry in the map are passed over.
            foreach (var part in response.Destructs)
                if (PartsNameMap.TryGetValue(part, out var name))
                    m_renderAppiyer!.Unregister(name);
            m_renderAppiyer!.Register(response.Model, withApply: true);
        }
        m_Object = response.Model;
        m_ActorInfo = response.ActorInfo;
        m_ModelCombine.EnableSubAnimator(true);
        // She may be hidden, or in a light of her own, before her accessories are there.
        if (Info.Color is { } tint)
        {
            m_renderAppiyer!.ApplyColor(tint.ToColor());
            m_renderAppiyer.ApplyEnable(Info.IsActive);
        }
    }

    /// <summary>Begins to apply the live's motion data to the model.</summary>
    void Begin(SceneObject model, ActorInfomation actor)
    {
        // Undoes the move to BelowStage now that there's a model to show.
        Transform.LocalPosition = default;
        m_PellomaId = actor.PellomaId;
        m_PosePlayer!.Setup(model.Transform, model.Get<Animator>()!);
        // Without a face, blinking, lip sync and facial data have nothing to drive; facial data
        // also needs an animator.
        if (actor.FaceRenderer is { } face)
        {
            var blink = face.Object.GetOrAdd<BlinkController>();
            blink.Setup(actor.BlinkSetting, face);
            blink.SetContinuationBlink(true);
            m_lipsyncPlayer.Setup(face, actor.NormalBlendShapeInfo!.ToIndexList());
            if (actor.FacialAnimator is { } animator)
                m_facialPlayer.Setup(animator, blink);
        }
        // Costumes were settled in CreateAvatar; here the accessories follow, by the id that the
        // model itself carries.
        if (HasOwnOrnaments && SaveData.I.Live.GetOrnamentInfo(m_PellomaId) is { } worn)
            m_Ornament.LoadRequest(CreateAccessoryInfoList(worn.accessoryIds, AccessoryType.Local));
        actor.EyeController?.Object.GetOrAdd<LiveEyeSight>().Setup(Dispatcher);
        Dispatcher?.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Register, this);
        // Uses the model's root where there's no waist bone.
        m_HitTransparent = CameraHitTransparent.Create(actor.WaistBone ?? model.Transform, model, default);
    }

    /// <summary>A change of her colour happens behind a cover.</summary>
    IEnumerator ApplyRenderer(AvatarTrackInfo info)
    {
        // The renderers have to exist before they're coloured.
        yield return WaitFor.While(() => m_CreateCoroutine is { IsRunning: true });
        if (info.Color is null)
            yield break;
        var color = info.Color.ToColor();
        // The first colour, when m_currentColor is Clear, goes on without a cover, and so does an
        // unchanged one: red to red is simply applied again, while red to blue waits until the
        // transition calls done.
        if (m_currentColor != Color.Clear && color != m_currentColor)
        {
            yield return WaitFor.Callback(done =>
                Dispatcher?.Dispatch(
                    LiveTransition.ReceivedEvent.OutIn,
                    new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.Normal, done)
                )
            );
        }
        m_renderAppiyer?.ApplyColor(color);
        m_renderAppiyer?.ApplyEnable(info.IsActive);
        m_Ornament.ApplyRenderer(color, info.IsActive);
        m_currentColor = color;
    }

    void TellLoading(bool isLoading) =>
        Dispatcher?.Dispatch(UILiveGiftSelect.RecieveEvent.OrnamentLoadState, isLoading);
}
