/*
 * Builds what a shared object needs on this device, chosen by its resource type, and initializes
 * the handlers found in it. SyncTrackBehaviour.Load calls it and passes the outcome on to
 * OnLoaded. Stage objects and performers with a plain name are copied from a loaded template,
 * other performers are combined from parts, and Create makes an object with only the handlers for
 * its owner's records.
 */
using Brevant.Live;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Builds shared objects: stage objects, performers, or nothing but handlers.</summary>
public sealed class SyncTrackBehaviourLoader : ISyncTackBehaviourLoader
{
    const string ObjectPath = "Live/Track/Objects/",
        WholeFolder = "Character/OneModel/";

    static readonly Dictionary<Type, Type> DataToHandler = new()
    {
        [typeof(SyncTransformData)] = typeof(SyncTransformHandler),
        [typeof(PoseMediaData)] = typeof(SyncHumanPoseHandler),
        [typeof(AnimatorMediaData)] = typeof(SyncAnimatorHandler),
        [typeof(SceneTrackInfo)] = typeof(SyncSceneHandler),
        [typeof(SyncSoundMediaData)] = typeof(SyncSoundHandler),
        [typeof(LiveMediaData)] = typeof(SyncLiveDataHandelr),
        [typeof(LipSyncMediaData)] = typeof(SyncLipSyncHandler),
    };

    /// <summary>
    /// None or an unknown number throws straight from the call instead of giving a failed future.
    /// </summary>
    public IFuture<SyncTrackBehaviour> Load(SyncTrackBehaviour owner, string name, int type) =>
        (ResourceType)type switch
        {
            ResourceType.Instrument or ResourceType.Object => LoadObject(owner, name),
            ResourceType.Create => FutureHelper.Success(Create(owner, name)),
            ResourceType.Chara => LoadChara(owner, name),
            _ => throw new InvalidOperationException($"生成できない種類のオブジェクトです type = {(ResourceType)type}"),
        };

    static async IFuture<SyncTrackBehaviour> LoadObject(SyncTrackBehaviour owner, string name)
    {
        var loading = GameSync.Loader!.Load<SceneObject>(ObjectPath + name, name);
        var held = loading.UnloadHandle();
        // Observed before the await, so that the handle is also disposed when the owner is
        // unregistered during loading.
        owner.OnDispose.Observe((_, _) => held.Dispose());
        var template = await loading.ManualHandling();
        var made = Place(owner, template);
        made.GetInChildren<SyncColliderData>(inactiveToo: true)?.Apply();
        Initialize(made);
        AutoSyncRemover.Follow(owner);
        return owner;
    }

    static SyncTrackBehaviour Create(SyncTrackBehaviour owner, string name)
    {
        var made = new SceneObject(name, owner.Object);
        // Only records present now get a handler: a list of SyncTransformData, null and
        // LiveMediaData adds two.
        foreach (var data in owner.DataList)
            if (data is not null && DataToHandler.TryGetValue(data.GetType(), out var handler))
                made.Add(handler);
        Initialize(made);
        return owner;
    }

    static async IFuture<SyncTrackBehaviour> LoadChara(SyncTrackBehaviour owner, string name)
    {
        // A name without a colon is one whole model; "a:b" is built from the parts "a" and "b".
        if (!name.Contains(':'))
        {
            var template = await ResourceManager.I.Load<SceneObject>(WholeFolder + name).ManualHandling();
            Initialize(Place(owner, template));
            return owner;
        }
        var worn = SaveData.I.Live.GetOrnamentInfo(ModelCombine.ConvertPellomaId(name));
        AvatarOrnament? ornament = null;
        if (worn is not null)
        {
            // The name must be converted before both the ornament and the build use it. Without a
            // saved entry it stays as it is, and the build makes the default accessories.
            name = ModelCombine.ConvertCostumeFiles(name, worn.costumeIds);
            ornament = new AvatarOrnament(owner.Transform, name);
            ornament.LoadRequest(worn.attachedCostumeIds, AvatarOrnament.AccessoryType.AttachedCostume);
            ornament.LoadRequest(worn.accessoryIds, AvatarOrnament.AccessoryType.Local);
        }
        var built = await ModelCombine.Build(
            name.Split(':'),
            owner.Transform,
            isCreateDefaultAccessory: ornament is null,
            isCreateShadow: true
        );
        // Has to wait for the build, because it needs the finished model's ActorInfo.
        if (ornament is not null)
            await ornament.AfterCreateModel(built.Common.ActorInfo, true, true, new RendererApplier.Info());
        Initialize(built.Common.Model);
        return owner;
    }

    /// <summary>
    /// The owner may be destroyed while its template loads, so this is checked after the await,
    /// just before copying.
    /// </summary>
    static SceneObject Place(SyncTrackBehaviour owner, SceneObject template) =>
        owner.Exists()
            ? template.Copy(owner.Object)
            : throw new AlreadyDestroyedException($"{template.Name} is no longer shared");

    /// <summary>
    /// Runs before the load completes, so whoever waits for OnLoaded finds the handlers
    /// initialized, even those on inactive children.
    /// </summary>
    static void Initialize(SceneObject made)
    {
        foreach (var handler in made.GetAllInChildren<ISyncTrackHandler>(inactiveToo: true))
            handler.Initialize();
    }
}
