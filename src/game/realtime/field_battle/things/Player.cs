/*
 * Builds a fighter's figure and passes his record between devices. OnInitialize or the first
 * OnReceive calls CreateModel with the record's model ID; Build loads the model and sets up its
 * animator, layer, weapon handles and costume, and Complete then hands the parts to the callback.
 * ModelState guards this path, so that later calls do not start a second build. OnSync tells the
 * dispatcher's listeners of records sent and received alike.
 */
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Share;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;
using Quorix.Sync;

namespace Brevant.Realtime.FieldBattle;

/// <summary>A fighter as all devices know him. His own device writes the record.</summary>
public sealed class Player : SyncRecordHolder<FieldBattleSyncPlayerInfo>
{
    /// <summary>Our robots and performers carry their weapons here.</summary>
    static readonly string[] LeftHandles = ["weapon_l"],
        RightHandles = ["weapon_r", "EquipRightHand"];
    static readonly Vector3 PackPlace = new(0, 0.04f, -0.02f),
        PackScale = new(0.73f, 0.73f, 0.85f);
    const float PackLean = 8.9f;
    const int PlayerLayer = 26;

    /// <summary>The controller for the model's animator.</summary>
    public AnimatorController? RacPlayer;
    Action<ModelCombine?, Holder?, AvatarOrnament?>? m_OnCompleteCreateModel;
    ModelCombine? m_ModelCombine;
    Holder? m_TippingHolder;
    AvatarOrnament? m_AvatarOrnament;

    public enum Event
    {
        OnSync = 0,
    }

    public enum ModelLoadState
    {
        None = 0,
        Loading = 1,
        Done = 2,
    }

    public enum AnimatorParamsType
    {
        AnimatorParam_MoveForward = 0,
        AnimatorParam_MoveRight = 1,
        AnimatorParam_AimToUp = 2,
        AnimatorParam_Action = 3,
        Max = 4,
    }

    public enum ActionParamsType
    {
        Action1 = 0,
        Action1_LastNumber = 1,
        Action1_EquipType = 2,
        Action1_EquipObjectID = 3,
        EquipBulletproofVest = 4,
        InGameRanking = 5,
        ShowEffectTime_ActerPole = 6,
        ShowEffectTime_ActerSmoke = 7,
        ShowEffectTime_ActerFootPrint = 8,
        DeadObjectID = 9,
        Max = 10,
    }

    /// <summary>
    /// Moves only forward: from None through Loading to Done for a performer, and straight to Done
    /// for a guest, whose model ID is negative.
    /// </summary>
    public ModelLoadState ModelState { get; private set; }

    protected override void OnInitialize()
    {
        if (SyncData is not null)
            CreateModel(SyncData.CharacterModelID);
    }

    /// <summary>Reports the fighter's state, once he is set up.</summary>
    protected override void OnBeforeSync()
    {
        // A record that names no player yet is not sent, and its revision stays as it was.
        if (SyncData is null || SyncData.PlayerRealtimeIdentifier == Identifier.Empty)
            return;
        SyncData.RevisionNumber++;
        UpdateValue(SyncData);
        Dispatcher?.Dispatch(Event.OnSync, SyncData);
    }

    protected override void OnReceive(FieldBattleSyncPlayerInfo data)
    {
        // Must be read before the base call, which fills SyncData and would make the first record
        // look like a later one.
        var isFirst = SyncData is null;
        base.OnReceive(data);
        if (isFirst)
            CreateModel(data.CharacterModelID);
        Dispatcher?.Dispatch(Event.OnSync, data);
    }

    /// <summary>Builds a performer's figure. A guest has none: his own object is it.</summary>
    public void CreateModel(int pellomaId)
    {
        if (pellomaId < 0)
        {
            Complete();
            return;
        }
        if (ModelState != ModelLoadState.None)
            return;
        ModelState = ModelLoadState.Loading;
        Build(CharacterData.Load().Get(pellomaId)!.ModelName, pellomaId)
            .Observe(
                (_, error) =>
                {
                    // The build may end after the fighter has been destroyed; its result is then
                    // dropped.
                    if (!this.Exists())
                        return;
                    if (error is not null)
                        AppLog.Live.Error("{0}", error);
                    else
                        Complete();
                }
            );
    }

    async IFuture<bool> Build(string name, int pellomaId)
    {
        var worn = SaveData.IsValid() ? SaveData.I.Live.GetOrnamentInfo(pellomaId) : null;
        // The name may join several files with colons: "a:b" is built from "a" and "b". Without
        // saved ornaments the model's own name is used.
        var chosen = worn is null ? name : ModelCombine.ConvertCostumeFiles(name, worn.costumeIds);
        var built = await ModelCombine.Build(
            chosen.Split(':'),
            Transform,
            isCreateDefaultAccessory: false,
            isCreateShadow: true
        );
        var (model, actor) = (built.Common.Model, built.Common.ActorInfo);
        if (Object.TryGet<HumanPoseInformation>(out var pose) && model.TryGet<Animator>(out var animator))
        {
            pose.Animator = animator;
            animator.AnimatesUnseen = true;
            animator.Controller = RacPlayer;
        }
        // Inactive parts are included, so that one switched on later is on the player layer too.
        foreach (var part in model.GetAllInChildren<Transform>(inactiveToo: true))
            part.Object.Layer = PlayerLayer;
        AddHandles(actor);
        m_ModelCombine = built.Manager;
        m_TippingHolder = built.Holder;
        m_AvatarOrnament = new AvatarOrnament(model.Transform);
        m_AvatarOrnament.SetDefaultCostume(name);
        if (worn is not null)
        {
            m_AvatarOrnament.ChangeCostume(chosen);
            m_AvatarOrnament.LoadRequest(worn.attachedCostumeIds, AvatarOrnament.AccessoryType.AttachedCostume);
            m_AvatarOrnament.LoadRequest(worn.accessoryIds, AvatarOrnament.AccessoryType.Local);
        }
        return await m_AvatarOrnament.AfterCreateModel(actor, true, true, new RendererApplier.Info());
    }

    /// <summary>
    /// Gives the model the named objects to which equipment is attached. The hands come first,
    /// because a model without the spine bone leaves early and gets no pack joint.
    /// </summary>
    static void AddHandles(ActorInfomation actor)
    {
        Replace(actor.LeftGrabCollider?.Transform ?? actor.LeftHand, actor.LeftGrabCollider, LeftHandles);
        Replace(actor.RightGrabCollider?.Transform ?? actor.RightHand, actor.RightGrabCollider, RightHandles);
        if (FieldBattleUtil.FindTransform(actor.Transform, "bone_spine02") is not { } spine)
            return;
        var pack = new SceneObject("EquipSpine2", spine.Object).Transform;
        pack.LocalPosition = PackPlace;
        pack.LocalAngles = new Vector3(PackLean, 0, 0);
        pack.LocalScale = PackScale;
    }

    /// <summary>
    /// Creates the handles at the hand. With a grab collider they become its siblings, since the
    /// collider's own object is switched off; without one they hang on the hand itself. The right
    /// side thus gets "weapon_r" and "EquipRightHand" under the same parent. A missing hand gets
    /// none.
    /// </summary>
    static void Replace(Transform? hand, Collider? grab, string[] handles)
    {
        if (hand is null)
            return;
        grab?.Object.ActiveSelf = false;
        foreach (var name in handles)
            new SceneObject(name, grab is null ? hand.Object : hand.Object.Parent);
    }

    void Complete()
    {
        ModelState = ModelLoadState.Done;
        // The field is emptied before the call, so a callback runs once, and one that is
        // registered from inside it is not wiped afterwards.
        var tell = m_OnCompleteCreateModel;
        m_OnCompleteCreateModel = null;
        tell?.Invoke(m_ModelCombine, m_TippingHolder, m_AvatarOrnament);
    }

    protected override void OnDestroyed()
    {
        // Null for a guest, who has loaded nothing through it.
        m_TippingHolder?.Release(unloadAll: true);
        base.OnDestroyed();
    }

    /// <summary>Calls back once the model is there; at once if it is already.</summary>
    public void SetOnCompleteCreateModel(Action<ModelCombine?, Holder?, AvatarOrnament?> callback)
    {
        // There is room for one callback: a second one set before the model is done replaces the
        // first.
        m_OnCompleteCreateModel = callback;
        if (ModelState == ModelLoadState.Done)
            Complete();
    }
}
