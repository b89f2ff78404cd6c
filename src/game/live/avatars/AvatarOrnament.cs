/*
 * Holds a performer's accessories in one list per source, and attaches, hides, moves and removes
 * them as the model, the live or the viewer's choice changes. Requests made through `LoadRequest`,
 * or while there is no model, wait in three queues. Around a change of model the caller runs
 * `BeforeCreateModel`, replaces the model, and then runs `AfterCreateModel`, which works off the
 * queues. New pieces are attached hidden and `SolveDispState` decides what shows, so it has to
 * follow each change to the lists.
 */
using Brevant.Live;
using Brevant.Net;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Holder = Quorix.AssetBundles.Holder;

namespace Brevant;

/// <summary>
/// Manages a performer's costume parts and accessories. Accessories come from several sources; the one nearest to the viewer wins.
/// Requests wait until her model is loaded.
/// </summary>
public sealed partial class AvatarOrnament : IDisposable
{
    const string kAccessoryAssetPath = "Character/Accessory",
        kCostumeAssetPath = "Character/Model";
    public const string kMatCapColorProperty = "_MulColor";

    /// <summary>
    /// Indexed by the value of `OrnamentPosition`, so the order must follow that enum. Several
    /// positions share a bone: 3 and 4 both give `bone_spine02`, 0 and 5 both give `bone_pelvis`.
    /// </summary>
    static readonly string[] kOrnamentPositionName =
    [
        "bone_pelvis",
        "acc_head",
        "acc_face",
        "bone_spine02",
        "bone_spine02",
        "bone_pelvis",
        "bone_arm_r",
        "bone_arm_l",
        "bone_hand_r",
        "bone_hand_l",
        "bone_finger_41_r",
        "bone_finger_41_l",
        "bone_leg_r",
        "bone_leg_l",
        "bone_foot_r",
        "bone_foot_l",
        "bone_root",
    ];

    readonly string _avatarId;
    readonly Transform _owner;
    readonly IDispatcher? _Dispatcher;
    readonly RendererApplier m_renderAppiyer = new(null, kMatCapColorProperty);
    /// <summary>
    /// Indexed by `AccessoryType`, with one list for each value below `Max`. A new type needs
    /// another list here.
    /// </summary>
    readonly List<AccessoryTransform>[] _AccessoryList =
    [
        [],
        [],
        [],
        [],
        [],
    ];
    /// <summary>
    /// Requests that wait for `FirstLoad`, which empties these lists as it takes them over.
    /// </summary>
    readonly List<AccessoryInfo> _trackAccessoryReq = [],
        _localAccessoryReq = [],
        _attachedCostumeAccessoryReq = [];
    /// <summary>
    /// Null between `BeforeCreateModel` and `AfterCreateModel`. The model may also have been
    /// destroyed, hence the `Exists` checks.
    /// </summary>
    ActorInfomation? _actorInfo;
    PellomaOrnamentSetting[] _pellomaOrnamentSettings = [];
    AccessoryInfo[]? _OverrideAccessory;
    Vector3 _accessoryScale = Vector3.One;

    public enum Event
    {
        Create = 0,
        Revert = 1,
    }

    public enum AccessoryType
    {
        Local = 0,
        Track = 1,
        AttachedCostume = 2,
        Default = 3,
        Necessary = 4,
        Max = 5,
    }

    /// <summary>A request to wear an ornament.</summary>
    [Serializable]
    public class AccessoryInfo
    {
        /// <summary>The model that it is meant for; empty for any.</summary>
        public string AvatarId = "";
        public int OrnamentId;
        public OrnamentPosition Position;
        public AccessoryType Type;
        public Color MultColor = Color.White;
    }

    /// <summary>An attached accessory.</summary>
    public class AccessoryTransform(Transform self, int id, string nodeName, OrnamentPosition position)
    {
        public Transform Self => self;
        public int Id => id;
        public string NodeName => nodeName;
        public OrnamentPosition Position => position;
        public OrnamentSetting? Setting { get; } = self.Object.Get<OrnamentSetting>();

        public void ApplyOffset(int pellomaId)
        {
            // Works on the values that `Put` has just set. With a model scale of 0.5 and an offset
            // scale of 2 the piece ends at 1; the rotation is replaced, not added.
            if (Setting?.GetPellomaOffset(pellomaId) is not { } offset)
                return;
            self.LocalPosition += offset.position;
            self.LocalScale *= offset.scale;
            self.LocalRotation = Rotations.FromAngles(offset.rotation);
        }
    }

    public AvatarOrnament(Transform owner, string avatarId = "", IDispatcher? dispatcher = null)
    {
        _owner = owner;
        _avatarId = avatarId;
        _Dispatcher = dispatcher;
        // Sent last, because receivers get this object and may use it at once.
        dispatcher?.Dispatch(Event.Create, this);
    }

    public static string ConvertPositionName(OrnamentPosition position) => kOrnamentPositionName[(int)position];

    public static string GetAccessoryAssetPath(string id) => $"{kAccessoryAssetPath}/{id}";

    public static string GetCostumeAssetPath(string id) => $"{kCostumeAssetPath}/{id}";

    public static string GetOrnamentAssetPath(OrnamentType type, string id) => $"{GetOrnamentPath(type)}/{id}";

    public static string GetOrnamentPath(OrnamentType type) =>
        type == OrnamentType.Accessory ? kAccessoryAssetPath : kCostumeAssetPath;

    /// <summary>Finds the ornaments of these ids; those that the master data lacks are left out.</summary>
    public static List<AccessoryInfo> GetAccessoryInfoList(int[]? ids, AccessoryType type) =>
        [
            .. (ids ?? [])
                .Select(id => MasterDataManager.I.OrnamentList.GetOrnament(id))
                .OfType<OrnamentItem>()
                .Select(item => new AccessoryInfo
                {
                    OrnamentId = item.OrnamentItemId,
                    Position = item.Position,
                    Type = type,
                }),
        ];

    /// <summary>Hangs a copy on the node. None when there is no such thing, or the node is gone by then.</summary>
    public static IFuture<SceneObject?> Create(int ornamentId, Transform? node)
    {
        var created = new Future<SceneObject?>();
        // An id of 0 or a missing node gives null at once, without a load.
        if (ornamentId == 0 || !node.Exists())
        {
            created.Success(null);
            return created;
        }
        // The node may be destroyed while the asset loads, so it is checked again. A load error
        // also ends in success with null, so that one bad accessory doesn't fail the whole of
        // `CreateAll`.
        LoadAccessory(ornamentId)
            .Observe(
                (template, error) => created.Success(error is null && node.Exists() ? Hang(template, node) : null)
            );
        return created;
    }

    /// <summary>
    /// Takes effect at the next `AfterCreateModel` with `isLoadFirst`; pieces that are already
    /// attached stay as they are.
    /// </summary>
    public void SetPellomaOrnamentSettings(PellomaOrnamentSetting[]? settings) =>
        _pellomaOrnamentSettings = settings ?? [];

    /// <summary>These accessories replace the model's default ones.</summary>
    public void SetOverrideAccessory(AccessoryInfo[]? infos) => _OverrideAccessory = infos;

    public void LoadRequest(int[]? ids, AccessoryType type) => LoadRequest(GetAccessoryInfoList(ids, type));

    public void LoadRequest(List<AccessoryInfo> infos) => infos.ForEach(LoadRequest);

    /// <summary>
    /// Requests of type `Default` or `Necessary` are dropped: `FirstLoad` takes those from the
    /// model, the override or the settings.
    /// </summary>
    public void LoadRequest(AccessoryInfo info) =>
        (
            info.Type switch
            {
                AccessoryType.AttachedCostume => _attachedCostumeAccessoryReq,
                AccessoryType.Track => _trackAccessoryReq,
                AccessoryType.Local => _localAccessoryReq,
                _ => null,
            }
        )?.Add(info);

    /// <summary>Call it before her parts change.</summary>
    public void BeforeCreateModel()
    {
        // The order matters: the old costume's pieces must go before `SolveDispState` works out
        // the flags that the next model starts with, and that needs `_actorInfo`, which is
        // therefore cleared last.
        DeleteAccessory(AccessoryType.AttachedCostume);
        SolveDispState();
        _actorInfo = null;
    }

    /// <summary>Call it when the model is loaded: attaches all accessories that were requested before. Succeeds when they are attached.</summary>
    public IFuture<bool> AfterCreateModel(
        ActorInfomation? actorInfo,
        bool isLoadFirst,
        bool isCreateShadow,
        RendererApplier.Info? info
    )
    {
        // Nothing is attached, and the requests keep waiting.
        if (actorInfo is null)
            return FutureHelper.Successed;
        _actorInfo = actorInfo;
        // Must be set before `FirstLoad`, since `Put` gives each piece this scale.
        _accessoryScale = new Vector3(actorInfo.ScaleFactor);
        // The pieces are still to be loaded, so the flags from before the change govern hair and
        // body until `SolveDispState` runs again.
        EnableModel(actorInfo, lastHairType, lastIsHideBodyChild, lastIsBoneAccScale);
        return FirstLoad(isLoadFirst, isCreateShadow, info);
    }

    /// <summary>Puts on what the live gives her for all viewers.</summary>
    public async IFuture<bool> CreateTrackAccessory(List<AccessoryInfo> infos, bool isCreateShadow, bool isSolve)
    {
        if (!_actorInfo.Exists())
        {
            // Kept unfiltered: `FirstLoad` sends them through this method again, and they are
            // matched to the model then.
            _trackAccessoryReq.AddRange(infos);
            return true;
        }
        // Accessories for another model leave her as she is.
        infos = infos.FindAll(info => info.AvatarId == _avatarId);
        // With nothing for this model the pieces she wears stay on; taking them off is up to
        // `DeleteTrackAccessory`.
        if (infos.Count == 0)
            return true;
        DeleteAccessory(AccessoryType.Track);
        await CreateAll(infos, isCreateShadow);
        if (isSolve)
            SolveDispState();
        return true;
    }

    /// <summary>Takes off what the live has given to this model.</summary>
    public void DeleteTrackAccessory(string avatarId)
    {
        // Waiting requests go too, or they would be put on when the model is loaded.
        _trackAccessoryReq.RemoveAll(info => info.AvatarId == avatarId);
        if (avatarId != _avatarId)
            return;
        DeleteAccessory(AccessoryType.Track);
        SolveDispState();
    }

    /// <summary>Puts on what this viewer has chosen for her.</summary>
    public async IFuture<bool> CreateLocalAccessory(List<AccessoryInfo> infos, bool isCreateShadow)
    {
        if (!_actorInfo.Exists())
        {
            _localAccessoryReq.AddRange(infos);
            return true;
        }
        if (infos.Count > 0)
        {
            // With the old local pieces gone, those from the live and the costume can show while
            // the new ones load.
            DeleteAccessory(AccessoryType.Local);
            SolveDispState();
            await CreateAll(infos, isCreateShadow);
        }
        // Runs for an empty list too: `FirstLoad` relies on it to show the pieces that it has just
        // attached from the other sources.
        SolveDispState();
        return true;
    }

    /// <summary>Puts on the viewer's choice behind an effect, while the live goes on. When something of it can't be loaded she keeps what she wears.</summary>
    public async IFuture<bool> CreateLocalAccessory(List<AccessoryInfo> infos, Holder? holder, bool isCreateShadow)
    {
        if (_actorInfo.Exists())
        {
            // Loaded ahead of everything else: a failure here throws before the effect starts and
            // before any piece is deleted.
            await Future.Combine(infos.Select(info => LoadAccessory(info.OrnamentId)).ToList());
            await PlayChange(holder, infos);
        }
        await CreateLocalAccessory(infos, isCreateShadow);
        foreach (var accessory in _AccessoryList[(int)AccessoryType.Local])
            LiveTippingEffect.Create(
                holder,
                accessory.Self.Object,
                isCostume: false,
                () => _Dispatcher?.Dispatch(Event.Revert, _actorInfo?.PellomaId ?? 0),
                kMatCapColorProperty
            );
        return true;
    }

    /// <summary>
    /// With no new pieces given, `PlayChange` plays the removal effect for each local one. They are
    /// deleted only after it has succeeded, since the effect is given these very objects.
    /// </summary>
    public void DeleteLocalAccessory(Holder? holder, Action? onComplete) =>
        PlayChange(holder, [])
            .ObserveSuccess(_ =>
            {
                DeleteAccessory(AccessoryType.Local);
                SolveDispState();
                onComplete?.Invoke();
            });

    /// <summary>
    /// What these pieces had pushed aside stays hidden until the caller runs `SolveDispState`.
    /// </summary>
    public void DeleteAccessory(AccessoryType type)
    {
        if (type == AccessoryType.Max)
            return;
        // A piece may have been destroyed already, for instance together with its node, so only
        // living ones are unregistered and destroyed. The list is emptied in any case.
        foreach (var accessory in _AccessoryList[(int)type].Where(accessory => accessory.Self.Exists()))
        {
            m_renderAppiyer.Unregister(accessory.Self.Object);
            accessory.Self.Object.Destroy();
        }
        _AccessoryList[(int)type].Clear();
    }

    public void DispAccessory(AccessoryType type, bool isDisp)
    {
        if (type != AccessoryType.Max)
            _AccessoryList[(int)type].ForEach(accessory => accessory.Self.Object.ActiveSelf = isDisp);
    }

    /// <summary>Takes accessories off her while she changes, and hangs them back.</summary>
    public void EvacuateAccessory(AccessoryType type, bool isEvacuate)
    {
        if (type == AccessoryType.Max)
            return;
        // Under `_owner` the pieces no longer hang on the model's nodes. On the way back `Put`
        // restores place, scale and offset; a piece whose node isn't found stays with `_owner`.
        foreach (var accessory in _AccessoryList[(int)type])
            if (isEvacuate)
                accessory.Self.SetParent(_owner, keepWorldPlace: false);
            else if (_actorInfo?.GetAccessoryNode(accessory.NodeName) is { } node)
            {
                accessory.Self.SetParent(node, keepWorldPlace: false);
                Put(accessory);
            }
    }

    public void ApplyRenderer(RendererApplier.Info info) => ApplyRenderer(info.color, info.isActive);

    public void ApplyRenderer(Color color, bool isActive)
    {
        m_renderAppiyer.ApplyColor(color);
        m_renderAppiyer.ApplyEnable(isActive);
    }

    /// <summary>
    /// Releases the renderer applier alone; removing attached pieces is the task of
    /// `DeleteAccessory`.
    /// </summary>
    public void Dispose() => m_renderAppiyer.Dispose();
}
