/*
 * Loads accessories, hangs them on the model's nodes and records them by source. `FirstLoad` works
 * off what was requested before the model was there, and leaves the local ones for last because
 * that call also settles what shows. `CreateAll` serves each source: it loads through `Create`,
 * then `SetupAccessoryObject` places, records and hides each piece. `PlayChange` plays effects and
 * leaves the lists alone; its callers change them once it is done.
 */
using Brevant.Live;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Holder = Quorix.AssetBundles.Holder;

namespace Brevant;

/// <summary>Attaches accessories to the performer, and removes them.</summary>
public partial class AvatarOrnament
{
    async IFuture<bool> FirstLoad(bool isLoadFirst, bool isCreateShadow, RendererApplier.Info? info)
    {
        // These pieces go into lists that `BeforeCreateModel` doesn't clear. Passing true again
        // would hang a second set beside the first, unless they were deleted in between.
        if (isLoadFirst)
        {
            await CreateAll(NecessaryOnes(), false);
            await CreateAll(
                (_OverrideAccessory ?? _actorInfo!.DefaultAccessory).Where(one => one.Type == AccessoryType.Default),
                isCreateShadow
            );
        }
        await CreateAll(Take(_attachedCostumeAccessoryReq), isCreateShadow);
        // `isSolve` is off because `CreateLocalAccessory` below calls `SolveDispState` even for an
        // empty list; until then the new pieces stay hidden.
        await CreateTrackAccessory(Take(_trackAccessoryReq), isCreateShadow, isSolve: false);
        await CreateLocalAccessory(Take(_localAccessoryReq), isCreateShadow);
        if (info is not null)
            ApplyRenderer(info);
        return true;
    }

    /// <summary>The accessories that the live sets for her, or else the model's default ones.</summary>
    IEnumerable<AccessoryInfo> NecessaryOnes()
    {
        // Only pelvis ornaments set for this performer count. A single one is enough to replace
        // all of the model's own necessary pieces.
        AccessoryInfo[] chosen =
        [
            .. _pellomaOrnamentSettings
                .Where(setting => setting.PellomaId == _actorInfo!.PellomaId)
                .SelectMany(setting => setting.Ornaments)
                .Where(ornament => ornament.Position == OrnamentPosition.Pelvis)
                .Select(ornament => new AccessoryInfo
                {
                    OrnamentId = ornament.OrnamentItemId,
                    Position = OrnamentPosition.Pelvis,
                    Type = AccessoryType.Necessary,
                }),
        ];
        return chosen.Length > 0
            ? chosen
            : _actorInfo!.DefaultAccessory.Where(one => one.Type == AccessoryType.Necessary);
    }

    static List<AccessoryInfo> Take(List<AccessoryInfo> requests)
    {
        // Copied before clearing, since the request list itself is used again for later requests.
        // The next load therefore doesn't repeat these.
        List<AccessoryInfo> taken = [.. requests];
        requests.Clear();
        return taken;
    }

    /// <summary>Plays an effect over each place where something comes or goes; head and face count as one.</summary>
    IFuture<bool[]> PlayChange(Holder? holder, List<AccessoryInfo> infos)
    {
        // Removal passes an empty list and so makes no sound.
        if (holder is not null && infos.Count > 0)
            SoundManager.I.PlaySe(SoundId.SE.LiveAccessoryChange);
        var coming = infos
            .Select(info => _actorInfo!.GetAccessoryNode(ConvertPositionName(info.Position)))
            .Select(node => TippingChangeEffect.Play(holder, TippingChangeEffect.eType.ChangeAccessory, node, node));
        // A piece whose place gets a new one is covered by the effect above. With an old piece at
        // Head and a new one at Face nothing is going, since `IsSamePlace` treats the two as one.
        var going = _AccessoryList[(int)AccessoryType.Local]
            .Where(old => !infos.Exists(info => IsSamePlace(info.Position, old.Position)))
            .Select(old =>
                TippingChangeEffect.Play(
                    holder,
                    TippingChangeEffect.eType.RemoveAccessory,
                    _actorInfo!.GetAccessoryNode(old.NodeName),
                    old.Self
                )
            );
        return Future.Combine(coming.Concat(going).ToList());
    }

    static bool IsSamePlace(OrnamentPosition a, OrnamentPosition b) =>
        a == b
        || a is OrnamentPosition.Head or OrnamentPosition.Face && b is OrnamentPosition.Head or OrnamentPosition.Face;

    /// <summary>An accessory that can't be loaded is left out.</summary>
    IFuture<bool> CreateAll(IEnumerable<AccessoryInfo> infos, bool isCreateShadow)
    {
        // Remembered because loading takes time: if her model has been exchanged meanwhile, the
        // finished piece belongs to the old one and is destroyed instead of recorded.
        var model = _actorInfo!;
        return Future
            .Combine(
                infos
                    .ToList()
                    .Select(info =>
                        Create(info.OrnamentId, model.GetAccessoryNode(ConvertPositionName(info.Position)))
                            .Concat(accessory =>
                            {
                                if (accessory is not null && _actorInfo == model)
                                    SetupAccessoryObject(accessory, info, isCreateShadow);
                                else
                                    accessory?.Destroy();
                                return true;
                            })
                    )
            )
            .Concat(_ => true);
    }

    /// <summary>Attaches the accessory, still hidden: `SolveDispState` decides whether it shows.</summary>
    void SetupAccessoryObject(SceneObject accessory, AccessoryInfo info, bool isCreateShadow)
    {
        var place = accessory.Transform;
        var hung = new AccessoryTransform(place, info.OrnamentId, ConvertPositionName(info.Position), info.Position);
        Put(hung);
        _AccessoryList[(int)info.Type].Add(hung);
        m_renderAppiyer.Register(accessory, withApply: true);
        if (info.Type == AccessoryType.Local && info.MultColor != Color.Clear)
            m_renderAppiyer.ApplyColor(info.MultColor);
        if (isCreateShadow)
            PlaneShadow.Create([accessory]);
        accessory.ActiveSelf = false;
    }

    void Put(AccessoryTransform accessory)
    {
        // Reset first, since `ApplyOffset` adds to the position and multiplies the scale:
        // otherwise hanging a piece back would apply the offset twice.
        accessory.Self.LocalPosition = default;
        accessory.Self.LocalRotation = Quaternion.Identity;
        accessory.Self.LocalScale = _accessoryScale;
        accessory.ApplyOffset(_actorInfo!.PellomaId);
    }

    /// <summary>
    /// Ids are padded to eight digits: 1234 loads `Character/Accessory/00001234`.
    /// </summary>
    static IFuture<SceneObject> LoadAccessory(int ornamentId) =>
        ResourceManager.I.Load<SceneObject>(GetAccessoryAssetPath($"{ornamentId:D8}")).ManualHandling();

    static SceneObject Hang(SceneObject template, Transform node)
    {
        var accessory = template.Copy(node.Object);
        if (accessory.Get<OrnamentSetting>() is { replaceName: not "" } setting)
            accessory.Name = setting.replaceName;
        return accessory;
    }
}
