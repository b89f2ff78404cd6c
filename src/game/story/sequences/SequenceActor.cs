using Brevant.Live;
using Brevant.Net;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.Sequences;
using Quorix.Sequences.Example;

namespace Brevant.Sequence;

/// <summary>Stands where somebody plays in a cut-scene: a performer, or the user's robot. The figure is built when the scene is there.</summary>
public class SequenceActor : Component, IBlinkable
{
    /// <summary>The legs that the robot wears in cut-scenes, since their motions are made for these.</summary>
    const int RobotLegs = 2000001;

    /// <summary>By this name a sequence finds a performer's eyes.</summary>
    public const string Eyes = "eyes";

    public bool m_isUserCharacter;
    public int m_pellomaId;
    public SequenceLipSyncController? m_lipSyncController;

    /// <summary>Worn in place of what is usual.</summary>
    public int[]? m_ornamentIds;

    public int PellomaId => m_pellomaId;
    public BlendshapeApplier? Blendshape { get; set; }
    public LipSyncApplier? LipSync { get; set; }
    public BlinkController? Blink { get; set; }

    public IFuture<SceneObject> GenerateModel() => m_isUserCharacter ? GenerateUserModel() : GeneratePerformer();

    async IFuture<SceneObject> GeneratePerformer()
    {
        var files = ModelCombine.ConvertCostumeFiles(
            CharacterData.Load().Get(m_pellomaId)?.ModelName ?? "",
            m_ornamentIds
        );
        var built = await ModelCombine.Build(files.Split(':'), Transform, false, false);
        var (model, info) = (built.Common.Model, built.Common.ActorInfo);
        // Cut-scenes move the face themselves.
        info.FacialAnimator?.Controller = null;
        await new AvatarOrnament(Transform)
            .AfterCreateModel(info, true, false, new RendererApplier.Info())
            .Concat(_ => true);
        return Place(model);
    }

    async IFuture<SceneObject> GenerateUserModel()
    {
        var look =
            UserManager.IsValid() && UserManager.I.UserCharacter is not null
                ? UserManager.I.GetUserRoboParam()
                : RoboBuildParam.CreateTutorialRoboBuildParam();
        if (look.LowerModelId != RobotLegs)
        {
            look.LowerModelId = RobotLegs;
            look.ColorTypes?[RoboBuilder.LEG_COLOR_NO] = (ColorType)UserManager.I.FirstLegsColor;
        }
        var robot = await RoboBuilder.Create(look, Transform, false);
        return Place(robot.GetPartsInfo(EquipmentType.Body)!.PartsModel!);
    }

    SceneObject Place(SceneObject model)
    {
        model.Transform.LocalPosition = default;
        model.SetLayer(Layer.Sequence, true);
        if (model.Get<Animator>() is { } animator)
            animator.Controller = null;
        return model;
    }

    /// <summary>Call it when the figure is there: finds its face, eyes and mouth, and names for all of its parts.</summary>
    public void Setup()
    {
        var names = Object.GetInChildren<BindingHolder>();
        names?.Register();
        if (Object.GetInChildren<ActorInfomation>() is not { FaceRenderer: { } face } info)
            return;
        if (info.EyeController is { } eyes)
        {
            eyes.Object.GetOrAdd<SequenceEyeSight>().SetActive(true);
            names?.entries.Add(new BindingHolder.Entry { key = Eyes, objs = [eyes.Object] });
        }
        Blendshape = Object.Add<BlendshapeApplier>();
        Blendshape.Setup(info.NormalBlendShapeInfo!, face);
        Blink = Object.Add<BlinkController>();
        Blink.Setup(info.BlinkSetting, face);
        Blink.SetContinuationBlink(true);
        if (m_lipSyncController is null)
            return;
        LipSync = Object.Add<LipSyncApplier>();
        LipSync.Setup(m_lipSyncController, Blendshape);
    }
}
