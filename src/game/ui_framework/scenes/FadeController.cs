/*
 * Turns the fade times that scenes give into routines that the scene manager waits for. Each start
 * hook goes through Out and each finish hook through In; both take a pair of lengths, put in the
 * default length where just one side asks, and start the subclass's routine if the length is above
 * 0. The pair is worked out anew for the finish hook, so in a change or an exit the ended scenes
 * are asked for their times again after their destroy hooks.
 */
using System.Collections;

namespace Quorix;

/// <summary>Seconds of a scene's fades: in when it is created, out when it goes, out when another comes over it, in when it is back.</summary>
public readonly record struct FadeConfig(float start, float finish, float pause, float resume)
{
    /// <summary>
    /// Left without a value, so all four times are 0 and a scene that uses it asks for no fade.
    /// </summary>
    public static readonly FadeConfig NONE;

    public FadeConfig Start(float seconds) => this with { start = seconds };

    public FadeConfig Finish(float seconds) => this with { finish = seconds };

    public FadeConfig Pause(float seconds) => this with { pause = seconds };

    public FadeConfig Resume(float seconds) => this with { resume = seconds };
}

public interface IHasFadeConfig
{
    FadeConfig GetFadeConfig();
}

/// <summary>What a scene's fades look like.</summary>
public interface IHasFadeArgument<TArgument>
{
    TArgument GetFadeArgument();
}

/// <summary>A fade controller whose argument can be any object.</summary>
public abstract class FadeController : FadeController<object?>;

/// <summary>Fades out before the stack of scenes changes and in after it, as long as the scenes say. When only one side asks for a fade, the other gets the default.</summary>
public abstract class FadeController<TArgument> : GameSceneManagerComponent
{
    /// <summary>
    /// With a default of 0.5, In 0 and Out 0.3 give a fade-in of 0.5 and a fade-out of 0.3; 0 and 0
    /// give none.
    /// </summary>
    readonly record struct FadeInOut(float In, float Out)
    {
        public float GetIn(FadeController<TArgument> controller) =>
            In == 0 && Out > 0 ? controller.GetDefaultFadeDuration() : In;

        public float GetOut(FadeController<TArgument> controller) =>
            Out == 0 && In > 0 ? controller.GetDefaultFadeDuration() : Out;
    }

    protected abstract IEnumerator OnRequestFadeIn(float length, TArgument arg);
    protected abstract IEnumerator OnRequestFadeOut(float length, TArgument arg);
    protected abstract float GetDefaultFadeDuration();

    protected virtual FadeConfig GetDefaultFadeConfig() => FadeConfig.NONE;

    /// <summary>
    /// Null for a reference type, so a subclass that needs an argument overrides this or copes with
    /// null.
    /// </summary>
    protected virtual TArgument GetDefaultFadeArgument() => default!;

    /// <summary>Chooses between the new scene's argument and those of the scenes that end.</summary>
    protected virtual TArgument ResolveArgument(TArgument arg, TArgument[] lastArgs) => arg;

    public override IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene) =>
        Out(FadeOnPush(nextScene, lastScene), nextScene, lastScene);

    public override IEnumerator OnFinishPushTransition(GameScene nextScene, GameScene? lastScene) =>
        In(FadeOnPush(nextScene, lastScene), nextScene, lastScene);

    public override IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes) =>
        Out(FadeOnChange(nextScene, lastScenes), nextScene, lastScenes);

    public override IEnumerator OnFinishChangeTransition(GameScene nextScene, GameScene[] lastScenes) =>
        In(FadeOnChange(nextScene, lastScenes), nextScene, lastScenes);

    public override IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes) =>
        Out(FadeOnExit(nextScene, lastScenes), nextScene, lastScenes);

    public override IEnumerator OnFinishExitTransition(GameScene? nextScene, GameScene[] lastScenes) =>
        In(FadeOnExit(nextScene, lastScenes), nextScene, lastScenes);

    FadeInOut FadeOnPush(GameScene nextScene, GameScene? lastScene) =>
        new(GetFadeConfig(nextScene).start, GetFadeConfig(lastScene).pause);

    FadeInOut FadeOnChange(GameScene nextScene, GameScene[] lastScenes) =>
        new(GetFadeConfig(nextScene).start, LongestFinish(lastScenes));

    /// <summary>
    /// The uncovered scene was created before, so its resume time counts here, not its start.
    /// </summary>
    FadeInOut FadeOnExit(GameScene? nextScene, GameScene[] lastScenes) =>
        new(GetFadeConfig(nextScene).resume, LongestFinish(lastScenes));

    /// <summary>
    /// The scenes that end share one fade-out: finish times of 0.2 and 0.6 give 0.6. The added 0
    /// keeps Max from throwing on an empty array.
    /// </summary>
    float LongestFinish(GameScene[] scenes) => scenes.Select(scene => GetFadeConfig(scene).finish).Append(0).Max();

    /// <summary>
    /// A single null scene still arrives as an array with one null in it, so ResolveArgument gets
    /// the default argument in that place.
    /// </summary>
    IEnumerator Out(FadeInOut fade, GameScene? nextScene, params GameScene?[] lastScenes)
    {
        var length = fade.GetOut(this);
        if (length > 0)
            yield return OnRequestFadeOut(length, ResolveArgumentByScene(nextScene, lastScenes));
    }

    IEnumerator In(FadeInOut fade, GameScene? nextScene, params GameScene?[] lastScenes)
    {
        var length = fade.GetIn(this);
        if (length > 0)
            yield return OnRequestFadeIn(length, ResolveArgumentByScene(nextScene, lastScenes));
    }

    TArgument ResolveArgumentByScene(GameScene? nextScene, GameScene?[] lastScenes) =>
        ResolveArgument(GetFadeArgument(nextScene), Array.ConvertAll(lastScenes, GetFadeArgument));

    /// <summary>
    /// A null scene fails the type test too, so the first push and the exit of the last scene take
    /// the default config for the missing side.
    /// </summary>
    FadeConfig GetFadeConfig(GameScene? scene) =>
        scene is IHasFadeConfig own ? own.GetFadeConfig() : GetDefaultFadeConfig();

    TArgument GetFadeArgument(GameScene? scene) =>
        scene is IHasFadeArgument<TArgument> own ? own.GetFadeArgument() : GetDefaultFadeArgument();
}
