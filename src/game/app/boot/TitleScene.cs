/*
 * Runs the title as a state machine over the "Title" engine scene. Entrance leads to UserTop,
 * RegisterName or End; RegisterName goes on to UserTop, and UserTop goes to End or back to
 * Entrance. The scene itself only finds the UI stacker and wires the states, which do the work.
 */
using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>The title: it greets the player, logs in, and leads into the game.</summary>
public class TitleScene : AppGameScene
{
    public AppUIStacker UIStacker { get; private set; }

    protected override string GetRequiredSceneName() => "Title";

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.None];

    protected override IEnumerator OnCreateSceneImpl()
    {
        // The stacker is placed in the engine scene, not created here. First throws if no root
        // holds one.
        UIStacker = EngineScene
            .Active.Roots.Select(root => root.GetInChildren<AppUIStacker>(true))
            .First(stacker => stacker is not null)!;
        yield break;
    }

    protected override bool CreateStateMachineImpl()
    {
        var machine = StateManager!;
        var entrance = machine.Add<TitleStateEntrance>();
        var userTop = machine.Add<TitleStateUserTop>();
        var end = machine.Add<TitleStateEnd>();
        var registerName = machine.Add<TitleStateRegisterName>();
        machine.StrictTransition(entrance, userTop, TitleState.StateEvent.UserTop);
        machine.StrictTransition(entrance, registerName, TitleState.StateEvent.RegisterName);
        machine.StrictTransition(entrance, end, TitleState.StateEvent.End);
        machine.StrictTransition(userTop, end, TitleState.StateEvent.End);
        machine.StrictTransition(userTop, entrance, TitleState.StateEvent.RegisterTitle);
        machine.StrictTransition(registerName, userTop, TitleState.StateEvent.UserTop);
        return true;
    }

    /// <summary>
    /// The clear camera fills the screen while no scene draws, so it is switched off once the title
    /// is gone.
    /// </summary>
    protected override void OnCompleteDestroySceneImpl() => Main.SetEnableClearCamera(false);

    protected override bool Escape()
    {
        // An open screen takes the escape; the scene's own handling runs only when the stack is
        // empty.
        if (UIStacker.Peek() is not { } screen)
            return base.Escape();
        screen.OnEscape(() => { });
        return true;
    }
}
