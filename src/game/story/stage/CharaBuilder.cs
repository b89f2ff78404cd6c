/*
 * Loads and assembles the model of one character and puts it on the stage, hidden. `Build` chooses
 * one of three ways by the character's name, and each ends in `Register`, which adds the
 * `EventChara` and enters the model in the stage's list. Animator controllers are set before that,
 * because `EventChara` rebinds the animator as it is attached. Loading takes time, so the stage or
 * the model may be gone after an await; the code checks for this before it copies or registers.
 */
using Brevant.Live;
using Brevant.Net;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Builds one character for an event's stage: the user's robot, a performer of parts, or a figure that is whole.</summary>
sealed class CharaBuilder(EventContext ctx, EventStage stage, string chara, bool isMotionCapture)
{
    const string ObjectPath = "Tutorial/Objects/",
        AnimationPath = "Tutorial/Animations/",
        ControllerPath = AnimationPath + "TalkAnim_",
        SettingPath = AnimationPath + "TalkAnimSetting_",
        RobotMotionsPath = AnimationPath + "OverrideAnimator/",
        LegMotionsPath = AnimationPath + "LowerAnim/",
        NumberFormat = "D7";
    const string RobotBaseLayer = "Base Layer";

    /// <summary>The face of somebody who feels nothing in particular.</summary>
    const string FaceDefaultName = "Normal";

    readonly EventManager m_Manager = ctx.Mgr!;

    /// <summary>Succeeds with the figure, which is then registered on the stage, or with null when it can't be built.</summary>
    public async IFuture<object?> Build()
    {
        try
        {
            // The robot is tested first, then the table of performers; a name found in neither is
            // loaded as a whole figure. The results are awaited inside the `try`, since a future
            // returned unawaited would carry its exception past the `catch`.
            if (chara == EventChara.PlayerName)
                return await BuildRobot();
            return CharacterData.Load().Get(chara) is { } performer
                ? await BuildPerformer(performer.ModelName)
                : await BuildFigure();
        }
        catch (Exception error)
        {
            // When the player leaves meanwhile, the stage goes, and what was half built with it. On the way to the title loading ends first.
            if (stage.Exists() && ResourceManager.I.Initialized)
                AppLog.Event.Error("{0} can't come onto the stage: {1}", chara, error);
            return null;
        }
    }

    SceneObject? Register(SceneObject model, ActorInfomation? info)
    {
        // Null here means that the stage or the model went away during loading, and `Build` passes
        // it on without logging.
        if (!stage.Exists() || !model.Exists())
            return null;
        var scale = m_Manager.CharaPreData?.GetPreScale(chara) ?? Vector3.One;
        // Has to come before `AddObj`: it renames the model to `Chara_` plus the name, and the
        // stage files objects under their current name. A second model of that name makes `AddObj`
        // throw, which `Build` turns into null.
        EventChara.Attach(model, info, chara, scale, isMotionCapture);
        stage.AddObj(model);
        return model;
    }

    async IFuture<SceneObject?> BuildRobot()
    {
        // Only the body part is registered as the character, not the robot object that holds the
        // parts. It has no `ActorInfomation`, so it gets neither a face nor a turning head.
        var robot = await TalkUtil.CreatePlayer(stage);
        var body = robot.GetPartsInfo(EquipmentType.Body)!.PartsModel!;
        // Removes the idle motions of the robot's parts, which would override those of the event.
        foreach (var part in robot.PartsInfos)
            if (part.PartsModel?.Get<Animator>() is { } idle)
                idle.Override = null;
        var controller = await EventAssets.Load<AnimatorController>(ControllerPath + chara);
        if (body.Get<Animator>() is { } animator)
        {
            if (controller is not null)
                animator.Controller = controller;
            // Runs after the character's own controller is set, so that an override chosen by the
            // legs replaces it.
            await MoveLegs(animator, robot.GetPartsInfo(EquipmentType.Leg)?.PartsModel, robot.LowerParam);
        }
        return Register(body, null);
    }

    /// <summary>Legs of every kind move in a way of their own.</summary>
    static async IFuture<bool> MoveLegs(Animator body, SceneObject? leg, RoboCustomLowerParameter? parameter)
    {
        var info = parameter?.m_TalkAnimInfo ?? new RoboCustomLowerParameter.TalkAnimInfo();
        // A number below 1 means no override. The number 12 loads `0000012` from the
        // `OverrideAnimator/` folder; if nothing is found there, the body keeps its controller.
        if (info.OverrideAnimNum >= 1)
            body.Controller = await EventAssets.Load<AnimatorController>(
                RobotMotionsPath + info.OverrideAnimNum.ToString(NumberFormat)
            ) ?? body.Controller;
        if (info.LowerAnimNum < 1 || leg?.Get<Animator>() is not { } legs)
            return true;
        legs.Controller = await EventAssets.Load<AnimatorController>(
            LegMotionsPath + info.LowerAnimNum.ToString(NumberFormat)
        ) ?? legs.Controller;
        // Body and legs have separate animators, so both are started at time 0 of the idle motion
        // to move in step.
        body.Play(ScriptMotions.Idle, 0, body.LayerIndex(RobotBaseLayer));
        legs.Play(ScriptMotions.Idle, 0, 0);
        return true;
    }

    async IFuture<SceneObject?> BuildPerformer(string modelName)
    {
        // A performer's model name lists parts separated by colons, so `a:b` is combined from two.
        // A name without a colon ends in null.
        if (!modelName.Contains(':'))
            return null;
        // Both loads are requested before the model is combined and awaited only afterwards, so
        // they needn't wait for it.
        var controller = EventAssets.Load<AnimatorController>(ControllerPath + chara);
        var setting = EventAssets.Load<MapTalkAnimData>(SettingPath + chara);
        var built = await ModelCombine.Build(modelName.Split(':'), stage.ModelRoot, false, false);
        var (model, info) = (built.Common.Model, built.Common.ActorInfo);
        // The stage's camera doesn't draw this layer, which keeps the model out of sight during
        // the awaits below.
        model.SetLayer(Layer.IgnoreMapRaycast, true);
        var animator = model.Get<Animator>()!;
        // The controller is copied, since each event fills in only the motions that it needs.
        if (await controller is { } states)
            await Fill(animator.Controller = states.Copy(), await setting);
        await new AvatarOrnament(stage.ModelRoot)
            .AfterCreateModel(info, true, false, new RendererApplier.Info())
            .Concat(_ => true);
        var blink = model.Add<BlinkController>();
        blink.Setup(info.BlinkSetting, info.FaceRenderer);
        blink.SetContinuationBlink(true);
        blink.ChangeAnim(FaceDefaultName);
        return Register(model, info);
    }

    async IFuture<bool> Fill(AnimatorController controller, MapTalkAnimData? setting)
    {
        // A character without listed motions gets just the idle one.
        var motions = ctx.Motion.GetValueOrDefault(chara) ?? [ScriptMotions.Idle];
        // Each motion name picks a group, and each clip in it replaces the controller's entry of
        // the clip's own name. A name without a group, or a missing setting, adds nothing: with
        // `Idle` and `Bow` asked for and only `Idle` found with two clips, two motions are loaded.
        var clips = motions
            .Select(name => Array.Find(setting?.StateGroupList ?? [], group => group.Name == name))
            .SelectMany(group => group?.ClipList ?? [])
            .Select(clip =>
                EventAssets.LoadMotion(clip.AssetPath).ObserveSuccess(motion => controller[clip.Name] = motion)
            );
        // The query is lazy, so `ToArray` is what starts the loads. Waiting for them together
        // keeps the performer from being registered with motions still missing.
        await FutureHelper.Combine(clips.ToArray());
        return true;
    }

    async IFuture<SceneObject?> BuildFigure()
    {
        if (await EventAssets.Load<SceneObject>(ObjectPath + chara) is not { } template || !stage.Exists())
            return null;
        var model = template.Copy(stage.ModelRoot.Object);
        model.SetLayer(Layer.IgnoreMapRaycast, true);
        if (
            model.Get<Animator>() is { } animator
            && await EventAssets.Load<AnimatorController>(ControllerPath + chara) is { } controller
        )
            animator.Controller = controller;
        // Done before `Register`, though the order matters little: `EventChara` looks for this
        // component only when a voice plays or ends.
        if (chara == EventChara.PostBoxName && model.Exists())
            EventAudioVoiceEvent.Attach(model, model.Get<Animator>());
        return Register(model, model.GetInChildren<ActorInfomation>());
    }
}
