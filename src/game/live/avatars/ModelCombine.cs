/*
 * Keeps one model whose parts can be swapped by file name. Build makes the component and runs
 * FirstCombine, which goes through Combine as later changes do: check the names, load what is new,
 * wait for the hiding effect, then place the parts and finish. PutSkeleton fills the table of
 * joints by name, which PutPart and Graft use to tie meshes to the skeleton, so the skeleton has
 * to be placed before the other parts. The file names, joint table and grafts kept here tell the
 * next Combine what to load and what to remove.
 */
using Brevant.Live;
using Brevant.Realtime;
using Brevant.Share;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>
/// Puts a performer together from the files of her skeleton, face, hair and body, and changes single ones while she is on the stage.
/// Parts bring meshes, which take the skeleton's joints of the same names, and joints of their own, which join it.
/// </summary>
public sealed partial class ModelCombine : Component
{
    const string kRootName = "Root",
        FaceStates = "Motions/Face";

    /// <summary>
    /// The file now in place for each part, null before the first. Put writes it after placing, so
    /// a failed load leaves the old name and the next call loads again.
    /// </summary>
    readonly string?[] FileNameList = new string?[(int)PartsType.Max];
    /// <summary>
    /// Joints of the skeleton and of grafts by name; of two with one name, the first stays.
    /// </summary>
    readonly Dictionary<string, Transform> m_bones = [];
    /// <summary>
    /// What each part has hung into the skeleton, by PartsType. The skeleton's own list stays
    /// empty.
    /// </summary>
    readonly List<SceneObject>[] m_grafts =
    [
        [],
        [],
        [],
        [],
    ];
    readonly List<Animator> SubAnimatorList = [];
    SceneObject? rootBone;
    /// <summary>
    /// Sits on the skeleton, so a new skeleton brings another one; null until the first is placed.
    /// </summary>
    ActorInfomation actorInfo;

    /// <summary>
    /// The values index the lists here and match the fourth character from the end of a file name:
    /// 12001 is hair, 2, for performer 1. Max is the count.
    /// </summary>
    public enum PartsType
    {
        Bone = 0,
        Face = 1,
        Hair = 2,
        Body = 3,
        Max = 4,
    }

    /// <summary>`Destructs` are the parts that were changed.</summary>
    public record Response(
        SceneObject Model,
        SceneObject[]? Accessories,
        ActorInfomation ActorInfo,
        PartsType[] Destructs
    );

    /// <summary>`Holder` contains the effects that hide her while she changes; null when there are none.</summary>
    public record FirstResponse(ModelCombine Manager, Holder? Holder, Response Common);

    /// <summary>Builds a model from four files, named as in `CharacterData`. It lies below the parent and goes with it.</summary>
    public static IFuture<FirstResponse> Build(
        string[] files,
        Transform parent,
        bool isCreateDefaultAccessory,
        bool isCreateShadow
    )
    {
        if (files.Length != (int)PartsType.Max)
        {
            var failed = new Future<FirstResponse>();
            failed.Fail(new ArgumentException("Not Enough Split Files"));
            return failed;
        }
        return new SceneObject("ModelCombine", parent.Object)
            .Add<ModelCombine>()
            .FirstCombine(files, isCreateDefaultAccessory, isCreateShadow);
    }

    public async IFuture<FirstResponse> FirstCombine(string[] files, bool isCreateDefaultAccessory, bool isCreateShadow)
    {
        var holder =
            ResourceManager.IsValid() && ResourceManager.I.IsListed(TippingChangeEffect.kBundleName)
                ? await ResourceManager.I.LoadBundle(TippingChangeEffect.kBundleName).ToFuture()
                : null;
        // No effect and no ornament take part in the first build; the holder goes back to the
        // caller for later changes.
        return new FirstResponse(
            this,
            holder,
            await Combine(files, isCreateDefaultAccessory, isCreateShadow, null, null)
        );
    }

    /// <summary>Loads and changes only the files that are new. A load that fails is told to the player; the model stays as it was, and the same call may try again.</summary>
    public async IFuture<Response> Combine(
        string[] files,
        bool isCreateDefaultAccessory,
        bool isCreateShadow,
        Holder? holder,
        AvatarOrnament? ornament
    )
    {
        if (files.GroupBy(ConvertParts).FirstOrDefault(same => same.Count() > 1) is { } twice)
        {
            OnError(300103, $"ModelCombine: Same Parts [{twice.Last()}]");
            throw new ArgumentException($"two models for the part {twice.Key}");
        }
        // With three names already in place and a new one for the hair, only the hair is loaded.
        string[] changed = [.. files.Where(file => FileNameList[(int)ConvertParts(file)] != file)];
        var parts = await LoadAll(changed);
        if (Array.IndexOf(parts, null) is >= 0 and var lost)
        {
            OnError(300102, $"ModelCombine: Prefab is null idx:{lost}");
            throw new FileNotFoundException($"the bundle of {changed[lost]} has no model");
        }
        // Comes after loading has succeeded, so a failed load neither hides her nor touches the
        // model.
        await ChangeAnim(holder);
        if (changed.Length > 0)
        {
            ornament?.BeforeCreateModel();
            // Sorted by part, with Bone as 0 first, because the others need its joints and
            // actorInfo.
            foreach (var (file, part) in changed.Zip(parts).OrderBy(pair => ConvertParts(pair.First)))
                Put(file, part);
            Finish(ornament);
            // Takes only the grafts of changed parts, so that the others don't get a second
            // shadow. It follows Put, as the shadows copy the joints that are set there.
            if (isCreateShadow)
                PlaneShadow.Create([.. changed.SelectMany(file => m_grafts[(int)ConvertParts(file)])]);
        }
        var accessories = changed.Length > 0 && isCreateDefaultAccessory ? await LoadAccessories() : null;
        return new Response(rootBone!, accessories, actorInfo, Array.ConvertAll(changed, ConvertParts));
    }

    async IFuture<SceneObject[]> LoadAll(string[] files)
    {
        try
        {
            return await Future.Combine(files.Select(Load));
        }
        catch (Exception error) when (!AssetBundleLoaderException.IsIgnorable(error))
        {
            // Ignorable errors pass by this block: the caller gets them, but the player sees no
            // alert.
            OnError(300100, "ModelCombine: LoadError");
            throw;
        }
    }

    /// <summary>A bundle wins over what comes with the program.</summary>
    static IFuture<SceneObject> Load(string file)
    {
        var path = AvatarOrnament.GetCostumeAssetPath(file);
        return ResourceManager.IsValid() && ResourceManager.I.IsListed(path)
            ? ResourceManager.I.Load<SceneObject>(path, file).ManualHandling()
            : ResourcesUtility.LoadAsync<SceneObject>(path);
    }

    static void OnError(int code, string addMessage)
    {
        AppLog.Live.Error(addMessage);
        AppGameScene.Alert((ErrorCode)code);
    }

    void Put(string file, SceneObject template)
    {
        var type = ConvertParts(file);
        if (type == PartsType.Bone)
            PutSkeleton(template);
        else
            PutPart(type, template);
        if (type == PartsType.Hair)
            actorInfo.HairModelId = int.Parse(file);
        FileNameList[(int)type] = file;
    }

    void PutSkeleton(SceneObject template)
    {
        rootBone?.Destroy();
        rootBone = template.Copy(Object);
        rootBone.Name = kRootName;
        m_bones.Clear();
        foreach (var joint in rootBone.GetAllInChildren<Transform>(inactiveToo: true))
            m_bones.TryAdd(joint.Object.Name, joint);
        rootBone.GetOrAdd<Animator>();
        actorInfo = rootBone.GetOrAdd<ActorInfomation>();
        actorInfo.FindJoints();
        // Read from the template, as the copy has been renamed to Root.
        actorInfo.PellomaId = ConvertPellomaId(template.Name);
    }

    void PutPart(PartsType type, SceneObject template)
    {
        foreach (var graft in m_grafts[(int)type])
        {
            // A joint leaves the table only if the entry is that very one; another of the same
            // name may hold it.
            foreach (var joint in graft.GetAllInChildren<Transform>(inactiveToo: true))
                if (m_bones.GetValueOrDefault(joint.Object.Name) == joint)
                    m_bones.Remove(joint.Object.Name);
            graft.Destroy();
        }
        m_grafts[(int)type].Clear();
        var part = template.Copy(Object);
        // Gathered now, because Graft moves children out of the part.
        var skins = part.GetAllInChildren<SkinnedRenderer>(inactiveToo: true);
        Graft(type, part, rootBone!.Transform);
        foreach (var skin in skins)
        {
            // Joints with a twin in the table switch to it, since their own copies vanish with the
            // part below. A joint without an entry stays as it is.
            skin.Joints = [.. skin.Joints.Select(joint => m_bones.GetValueOrDefault(joint.Object.Name, joint))];
            skin.RootJoint = skin.RootJoint is { } root ? m_bones.GetValueOrDefault(root.Object.Name) : null;
            Introduce(skin, part);
        }
        part.Destroy();
    }

    /// <summary>Moves joints that the skeleton lacks over to it, with all below them.</summary>
    void Graft(PartsType type, SceneObject part, Transform twin)
    {
        // The list is copied because SetParent changes it during the loop. Say the skeleton has
        // Head, and the part has Head with Tip below: Head is known, so the search goes on inside
        // it, and Tip moves under the skeleton's Head.
        foreach (var child in part.Children.ToArray())
            if (m_bones.TryGetValue(child.Name, out var known))
            {
                // For these two the part's place, turn and size win over those already in the
                // skeleton.
                if (child.Name is "acc_face" or "acc_head")
                {
                    known.LocalPosition = child.Transform.LocalPosition;
                    known.LocalRotation = child.Transform.LocalRotation;
                    known.LocalScale = child.Transform.LocalScale;
                }
                Graft(type, child, known);
            }
            else
            {
                // Keeps the local pose, so the joint stands to the twin as it stood to its old
                // parent.
                child.SetParent(twin.Object, keepWorldPlace: false);
                m_grafts[(int)type].Add(child);
                foreach (var joint in child.GetAllInChildren<Transform>(inactiveToo: true))
                    m_bones.TryAdd(joint.Object.Name, joint);
            }
    }

    /// <summary>
    /// Notes the renderers by the names of their objects; other names pass without a note. It must
    /// run before the part is destroyed, as settings are read from it.
    /// </summary>
    void Introduce(SkinnedRenderer skin, SceneObject part)
    {
        switch (skin.Object.Name)
        {
            case "mdl_face":
                actorInfo.FaceRenderer = skin;
                actorInfo.FacialAnimator = skin.Object.GetOrAdd<Animator>();
                actorInfo.FacialAnimator.Controller ??= BuiltIn.Load<AnimatorController>(FaceStates);
                actorInfo.NormalBlendShapeInfo = ActorInfomation.BlendshapInfo.Of(skin.Mesh!);
                actorInfo.BlinkSetting = ActorInfomation.BlinkOf(skin.Mesh!);
                ActorInfomation.KeepFaceWhole(skin);
                if (GameSync.IsValid)
                {
                    skin.Object.GetOrAdd<SyncAnimatorHandler>();
                    skin.Object.GetOrAdd<SyncLipSyncHandler>();
                }
                break;
            case "mdl_hair":
                actorInfo.HeadRenderer = skin;
                break;
            case "mdl_body":
                actorInfo.BodyRenderer = skin;
                actorInfo.AccessoryCanceller = skin.Object.Get<AccessoryCanceller>();
                // Cleared first, so that a body without settings doesn't keep those of the one
                // before.
                actorInfo.OrnamentSetting = null;
                if (part.Get<OrnamentSetting>() is { } setting)
                {
                    actorInfo.OrnamentSetting = skin.Object.Add<OrnamentSetting>();
                    actorInfo.OrnamentSetting.Copy(setting);
                }
                break;
        }
    }

    void Finish(AvatarOrnament? ornament)
    {
        // Without an eye joint in the table the earlier controller stays, whereas BoneAcc becomes
        // null.
        actorInfo.EyeController = m_bones.GetValueOrDefault("eye_controller_child") ?? actorInfo.EyeController;
        actorInfo.BoneAcc = m_bones.GetValueOrDefault("bone_acc");
        SubAnimatorList.Clear();
        SubAnimatorList.AddRange(
            m_grafts
                .SelectMany(grafts => grafts)
                .SelectMany(graft => graft.GetAllInChildren<Animator>(inactiveToo: true))
        );
        // The joints below have changed, so the animator has to look them up anew.
        rootBone!.Get<Animator>()!.Rebind();
        ornament?.SolveNecessary(actorInfo);
    }

    /// <summary>Succeeds in the moment in which the effect of a change hides her.</summary>
    IFuture<bool> ChangeAnim(Holder? holder)
    {
        if (holder is not null)
            SoundManager.I.PlaySe(SoundId.SE.LiveCostumeChange);
        return TippingChangeEffect.Play(
            holder,
            TippingChangeEffect.eType.ChangeCostume,
            rootBone?.Transform,
            actorInfo?.WaistBone
        );
    }

    async IFuture<SceneObject[]> LoadAccessories()
    {
        var model = rootBone!;
        model.ActiveSelf = false;
        // Necessary ones drop out only when the body's settings hide underwear; a body without
        // settings keeps them.
        var created = await Future.Combine(
            actorInfo
                .DefaultAccessory.Where(entry =>
                    entry.Type != AvatarOrnament.AccessoryType.Necessary
                    || actorInfo.OrnamentSetting is not { isHideUnderwear: true }
                )
                .Select(entry =>
                    AvatarOrnament.Create(
                        entry.OrnamentId,
                        actorInfo.GetAccessoryNode(AvatarOrnament.ConvertPositionName(entry.Position))
                    )
                )
        );
        SceneObject[] accessories = [.. created.OfType<SceneObject>()];
        foreach (var accessory in accessories)
            accessory.Transform.LocalScale = new Vector3(actorInfo.ScaleFactor);
        // She may have been destroyed during the wait.
        if (model.Exists())
            model.ActiveSelf = true;
        return accessories;
    }

    /// <summary>Switches the animators that parts bring along.</summary>
    public void EnableSubAnimator(bool isEnable)
    {
        // Animators may be gone since Finish made the list.
        foreach (var animator in SubAnimatorList.Where(animator => animator.Exists()))
        {
            if (isEnable)
                animator.Rebind();
            animator.Enabled = isEnable;
        }
    }

    /// <summary>Lets hair and cloth hang still after something was put on or taken off.</summary>
    public void UpdateSpringManager()
    {
        foreach (var joint in rootBone!.GetAllInChildren<SwingJoint>())
        {
            // Switching off first makes the next line a real change even for joints already
            // running; those that were off end up on too.
            joint.Enabled = false;
            joint.Enabled = true;
        }
    }
}
