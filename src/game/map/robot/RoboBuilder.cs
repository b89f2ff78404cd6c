/*
 * Builds a robot in two rounds of loading: first the colour table, pattern and leg data, then the
 * models. `ModelPaths` lists the models and `Place` consumes them in the same order, so the two
 * must be changed together. The placed parts are then painted by `SetPattern` and handed to a new
 * `RoboController`, whose `Init` decides when the robot is ready. The remaining methods load
 * single parts, patterns, meshes and idle motions for a robot that already stands. What is loaded
 * with an owner is tied to that transform.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Puts robots together from the models of their parts.</summary>
public static partial class RoboBuilder
{
    /// <summary>
    /// The joint paths are looked up from the body's model. They build on one another, so a change
    /// here moves all the places below.
    /// </summary>
    public const string OFFSET_PATH = "j_root/offset";
    public const string LOWER_LOCATOR_PATH = OFFSET_PATH + "/j_spine01/offset_LowerParts/LowerParts";
    public const string BODY_LOCATOR_PATH = OFFSET_PATH + "/j_spine01/j_spine02/j_spine03";
    public const string HEAD_LOCATOR_PATH = BODY_LOCATOR_PATH + "/Accessories01";
    public const string EYE_LOCATOR_PATH = BODY_LOCATOR_PATH + "/Accessories02";
    public const string MOUTH_LOCATOR_PATH = BODY_LOCATOR_PATH + "/Accessories03";
    public const string BACKPACK_LOCATOR_PATH = BODY_LOCATOR_PATH + "/Accessories04";
    /// <summary>
    /// `D7` pads an id with zeros to seven digits: 1000001 stays as it is, while 42 becomes
    /// 0000042.
    /// </summary>
    public const string MODEL_PATH_FORMAT_BODY = "Map/Player/Bodies/{0:D7}";
    public const string MODEL_PATH_FORMAT_LEG = "Map/Player/LowerParts/{0:D7}";
    public const string MODEL_PATH_FORMAT_ACCESSORY = "Map/Player/Accessories/{0:D7}";
    public const string MODEL_PATH_PELL_MARK = "Map/Player/Accessories/6000022";
    public const string MODEL_PATH_GOKOU_SILHOUETTE = "Map/Player/Accessories/6000027_Silhouette";
    public const string MODEL_PATH_FORMAT_PATTERN = "Map/Player/ScriptableObject/Patterns/{0:D7}";
    public const string MODEL_PATH_FORMAT_LEGDATA = "Map/Player/ScriptableObject/LowerParts/{0:D7}";
    /// <summary>
    /// Appended to a body's path for the variant with painted eyes, as in
    /// `Map/Player/Bodies/1000001_def_eye`.
    /// </summary>
    public const string EYE_DEFAULT_ADD_NAME = "_def_eye";
    public const int BACKPACK_GOKOU_MODEL_ID = 6000027;

    public const string BodyName = "Root";
    const string BODY_MESH_PATH = "MapPlayer",
        ROBO_GUN_ARM_PATH = BODY_LOCATOR_PATH + "/RoboGun_Arm";
    /// <summary>
    /// Serves both as the end of the asset name that `LoadIdle` asks for and as the mark by which
    /// `IsIdle` knows an idle motion.
    /// </summary>
    const string IdleMotion = ":idle";

    /// <summary>One place of a robot, with or without a part in it.</summary>
    public class PartsInfo
    {
        /// <summary>
        /// Where the model hangs. It outlives the model, so that a new part can be put in the same
        /// place.
        /// </summary>
        public Transform Locator;
        public SceneObject? PartsModel;
        /// <summary>
        /// Can already name a new part while `PartsModel` is still null, since `ChangeParts` sets
        /// it before loading.
        /// </summary>
        public int ModelId;
        /// <summary>
        /// Null while the place is empty. For the body it has just the main mesh, for other parts
        /// all the renderers of the model.
        /// </summary>
        public Renderer[]? Renderers;
    }

    /// <summary>A part in the lists of the garage and on its way onto the robot.</summary>
    public class PartsParam
    {
        public EquipmentType PartsType;

        /// <summary>0 for none.</summary>
        public int PartsId;
        public string? UserEquipmentId;
        public bool IsDropButton;
        public int ModelId,
            Amount,
            MaxAmount;
        public bool IsInfinity;
        public AlphabeticalGrade Grade;
        public int Capacity;
        public IRoboUsedItem? RoboUsedItem;

        /// <summary>Called with the model of the new part.</summary>
        public Action<SceneObject>? OnComp;
    }

    /// <summary>Succeeds once the robot stands complete under `roboRoot`, and is destroyed with it. A secret backpack shows only its outline. It fails when something can't be loaded.</summary>
    public static Future<RoboController> Create(RoboBuildParam roboBuildParam, Transform roboRoot, bool isSeclet)
    {
        // Completed by hand, because success has to wait for two rounds of loading and for `Init`,
        // while a failure in any of them is passed on at once. If `roboRoot` disappears on the
        // way, it is left uncompleted.
        var robot = new Future<RoboController>();
        Future
            .Combine(
                Load<CustomColorData>(CustomColorData.AssetPath, roboRoot),
                Load<RoboCustomPattern>(string.Format(MODEL_PATH_FORMAT_PATTERN, roboBuildParam.PatternId), roboRoot),
                Load<RoboCustomLeg>(string.Format(MODEL_PATH_FORMAT_LEGDATA, roboBuildParam.LowerModelId), roboRoot)
            )
            .ObserveFail(robot.Fail)
            .ObserveSuccess(data =>
            {
                // Nobody needs models for a place that is gone.
                if (!roboRoot.Exists())
                    return;
                // `Place` takes the models by position, so the results have to come in the order
                // of the paths.
                Future
                    .Combine(ModelPaths(roboBuildParam, isSeclet).Select(path => Load<SceneObject>(path, roboRoot)))
                    .ObserveFail(robot.Fail)
                    .ObserveSuccess(models =>
                    {
                        // Checked again, because the root can also disappear during the second
                        // round.
                        if (!roboRoot.Exists())
                            return;
                        // The order matters: painting needs the renderers that `Place` collects,
                        // and the controller sits on the body's model, which exists only after it.
                        var (partsInfos, mark) = Place(roboBuildParam, models, roboRoot);
                        SetPattern(
                            partsInfos,
                            mark,
                            data.Item1,
                            data.Item2,
                            roboBuildParam.ColorTypes,
                            roboBuildParam.MatCapType,
                            data.Item3
                        );
                        var controller = partsInfos[0].PartsModel!.Add<RoboController>();
                        controller
                            .Init(partsInfos, mark, data.Item1, data.Item2, roboBuildParam, data.Item3)
                            .ObserveFail(robot.Fail)
                            .ObserveSuccess(() => robot.Success(controller));
                    });
            });
        return robot;
    }

    /// <summary>
    /// The array is ordered by the numbers of `EquipmentType`, which count from 1, so the order in
    /// `Place` must follow them.
    /// </summary>
    public static PartsInfo GetPartsInfo(PartsInfo[] partsInfos, EquipmentType type) => partsInfos[(int)type - 1];

    /// <summary>Whether the eyes are painted on the body itself.</summary>
    public static bool IsDefEye(int eyeModelId) => eyeModelId > 0 && MasterDataManager.I.IsDefaultBodyEye(eyeModelId);

    /// <summary>Gives the pattern's six colours; that of the legs is always the same.</summary>
    public static void LoadPatternDefaultColor(int patternId, Action<int[]>? callback) =>
        Load<RoboCustomPattern>(string.Format(MODEL_PATH_FORMAT_PATTERN, patternId))
            .ObserveSuccess(pattern =>
                callback?.Invoke([
                    .. pattern.GetDefaultColorTypes(false).Select(color => (int)color),
                    (int)ColorType.Color4,
                ])
            );

    public static IFuture<RoboCustomLeg> LoadCustomLeg(int modelId, Transform owner) =>
        Load<RoboCustomLeg>(string.Format(MODEL_PATH_FORMAT_LEGDATA, modelId), owner);

    public static IFuture<RoboCustomPattern> LoadPattern(int patternId, Transform owner) =>
        Load<RoboCustomPattern>(string.Format(MODEL_PATH_FORMAT_PATTERN, patternId), owner);

    /// <summary>The template of any part but bodies and patterns.</summary>
    public static IFuture<SceneObject> LoadParts(EquipmentType type, int modelId, Transform owner) =>
        Load<SceneObject>(
            string.Format(type == EquipmentType.Leg ? MODEL_PATH_FORMAT_LEG : MODEL_PATH_FORMAT_ACCESSORY, modelId),
            owner
        );

    /// <summary>Changes the body to the one with painted eyes, or back.</summary>
    public static void ChangeMesh(PartsInfo body, bool isDefEye, Transform owner) =>
        Load<SceneObject>(
                string.Format(MODEL_PATH_FORMAT_BODY, body.ModelId) + (isDefEye ? EYE_DEFAULT_ADD_NAME : ""),
                owner
            )
            .ObserveSuccess(template =>
            {
                // Only the mesh is exchanged. The model with its joints, attached parts and
                // painted material stays, so nothing has to be built again. If the model or its
                // renderer is missing by now, nothing happens.
                if (body.PartsModel?.Find(BODY_MESH_PATH)?.Get<SkinnedRenderer>() is { } shown)
                    shown.Mesh = template.Find(BODY_MESH_PATH)!.Get<SkinnedRenderer>()!.Mesh;
            });

    /// <summary>
    /// Without an owner the loaded asset isn't tied to any transform, as when only a pattern's
    /// colours are read.
    /// </summary>
    static IFuture<T> Load<T>(string path, Transform? owner = null)
        where T : class
    {
        var loading = ResourceManager.I.Load<T>(path);
        return (owner is null ? loading : loading.AddOwner(owner)).ToFuture();
    }

    /// <summary>Model paths in the order of their assembly: the body, the equipped parts, the mark.</summary>
    static IEnumerable<string> ModelPaths(RoboBuildParam param, bool isSeclet)
    {
        // The body's path is given without looking at its id, as a robot can't do without one.
        // Eyes painted on the body choose another body here, yet their own model is still listed
        // below.
        yield return string.Format(MODEL_PATH_FORMAT_BODY, param.BodyModelId)
            + (IsDefEye(param.EyeModelId) ? EYE_DEFAULT_ADD_NAME : "");
        // An empty place gives no path. This test has to agree with the one in `Put`, or all later
        // models land in the wrong places.
        if (param.LowerModelId > 0)
            yield return string.Format(MODEL_PATH_FORMAT_LEG, param.LowerModelId);
        // The order is that of the `Put` calls. The silhouette replaces the backpack's path and
        // doesn't add one, so the count stays right.
        foreach (var id in (int[])[param.HeadModelId, param.EyeModelId, param.MouthModelId, param.BackpackModelId])
            if (id > 0)
                yield return isSeclet && id == BACKPACK_GOKOU_MODEL_ID
                    ? MODEL_PATH_GOKOU_SILHOUETTE
                    : string.Format(MODEL_PATH_FORMAT_ACCESSORY, id);
        yield return MODEL_PATH_PELL_MARK;
    }

    static (PartsInfo[] PartsInfos, SceneObject Mark) Place(
        RoboBuildParam param,
        SceneObject[] models,
        Transform roboRoot
    )
    {
        // Index of the next unused model; it moves on only for places that have a part. With a
        // body, legs, head and eyes but neither mouth nor backpack there are five models: the
        // parts take 0 to 3, and 4 is left for the mark.
        var next = 0;
        PartsInfo Put(Transform locator, int modelId)
        {
            var info = new PartsInfo { Locator = locator, ModelId = modelId };
            if (modelId < 1)
                return info;
            // Loaded models are templates, so each robot gets its own copy under the locator.
            info.PartsModel = models[next++].Copy(locator);
            info.Renderers = [.. info.PartsModel.GetAllInChildren<Renderer>()];
            return info;
        }
        // The body goes first, because the joints for all other parts are searched inside its
        // copy.
        var body = Put(roboRoot, param.BodyModelId);
        body.PartsModel!.Name = BodyName;
        // Replaces the full list from `Put`: `SetPattern` takes the first renderer as the one that
        // carries the pattern, and deals with the gun arm separately.
        body.Renderers = [body.PartsModel.Find(BODY_MESH_PATH)!.Get<Renderer>()!];
        Transform Joint(string path) => body.PartsModel.Find(path)!.Transform;
        // In the order that `GetPartsInfo` counts on. The last entry stands for the pattern, which
        // has no model, so all its fields stay unset.
        PartsInfo[] partsInfos =
        [
            body,
            Put(Joint(LOWER_LOCATOR_PATH), param.LowerModelId),
            Put(Joint(HEAD_LOCATOR_PATH), param.HeadModelId),
            Put(Joint(EYE_LOCATOR_PATH), param.EyeModelId),
            Put(Joint(MOUTH_LOCATOR_PATH), param.MouthModelId),
            Put(Joint(BACKPACK_LOCATOR_PATH), param.BackpackModelId),
            new(),
        ];
        // All parts are taken by now, so `next` points at the mark. It shares the backpack's
        // joint, and `Init` hides it when there is a backpack.
        return (partsInfos, models[next].Copy(Joint(BACKPACK_LOCATOR_PATH)));
    }

    /// <summary>Plays the idle motions of the body and the legs.</summary>
    public static IFuture StandIdly(PartsInfo body, PartsInfo leg, Transform owner) =>
        FutureHelper.Combine([
            LoadIdle(body, MODEL_PATH_FORMAT_BODY, owner),
            LoadIdle(leg, MODEL_PATH_FORMAT_LEG, owner),
        ]);

    /// <summary>
    /// Lets the controller find the idle motion among those of its animator, to replace it with the
    /// one of a hat.
    /// </summary>
    internal static bool IsIdle(Motion motion) => motion.AssetName.EndsWith(IdleMotion);

    /// <summary>
    /// Gives the part its own motion, without an animator controller. A place without a model
    /// succeeds at once, so that it doesn't hold up the other one in `StandIdly`.
    /// </summary>
    static IFuture LoadIdle(PartsInfo part, string pathFormat, Transform owner)
    {
        if (part.PartsModel is null)
            return FutureHelper.Successed;
        var path = string.Format(pathFormat, part.ModelId);
        return ResourceManager
            .I.Load<Motion>(path, path + IdleMotion)
            .AddOwner(owner)
            .ToFuture()
            .ObserveSuccess(idle =>
            {
                // Another robot may stand there by now.
                if (part.PartsModel.Exists())
                    part.PartsModel.GetOrAdd<Animator>().Override = MotionNode.Of(idle);
            });
    }
}
