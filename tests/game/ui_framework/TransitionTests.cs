/*
 * Checks that a scale transition runs to its end, obeys the latest order and works while the clock
 * stands still, and that the easing curves give known values.
 */
using Quorix.UGUIExtension;
using Tests.Engine;

namespace Tests.Game.UiFramework;

[Collection("engine")]
public sealed class TransitionTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_screen_grows_and_the_last_order_counts()
    {
        var screen = new SceneObject("screen", withBox: true) { ActiveSelf = false };
        var transition = screen.Add<UITransitionScale>();
        typeof(UITransitionScale)
            .GetField(
                "m_TargetRect",
                System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
            )!
            .SetValue(transition, screen.Transform);
        // Switched on only after the private target field is set, as the transition puts its
        // target at the hidden scale, 0.001, when it starts.
        screen.ActiveSelf = true;
        var heard = "";
        Assert.Equal((UITransitionState.Hide, 0.001f), (transition.CurrentState, screen.Transform.LocalScale.X));

        transition.Show(() => heard += "shown ");
        engine.Step(12);
        Assert.False(transition.CanShow);
        Assert.InRange(screen.Transform.LocalScale.X, 0.4f, 0.6f);
        transition.Hide(() => heard += "hidden ");
        // Hide and Show come in the middle of the first Show. Only the last order calls back; the
        // callbacks of the two it replaced are dropped.
        transition.Show(() => heard += "shown again");
        engine.Step(30);
        Assert.Equal("shown again", heard);
        Assert.Equal((UITransitionState.Show, 1), (transition.CurrentState, screen.Transform.LocalScale.X));

        // A page over a paused recording can be closed.
        Clock.Scale = 0;
        transition.Hide(null);
        // The clock's scale is 0 here, so the transition can finish only by time that ignores it.
        engine.Step(30);
        Assert.Equal(UITransitionState.Hide, transition.CurrentState);
    }

    /// <summary>
    /// Values past 1 show which curves are held at the end: Linear stops at 10, while InQuad goes
    /// on to 10 times 1.5 squared, 22.5. The Expo curves miss their ends by 10/1024, and InOutBack
    /// dips below the start.
    /// </summary>
    [Theory]
    [InlineData(Ease.Type.Linear, 1.5f, 10)]
    [InlineData(Ease.Type.InQuad, 1.5f, 22.5f)]
    [InlineData(Ease.Type.OutBounce, 1, 10)]
    [InlineData(Ease.Type.InOutBounce, 0.5f, 5)]
    [InlineData(Ease.Type.InOutElastic, 1, 10)]
    [InlineData(Ease.Type.InExpo, 0, 10f / 1024)]
    [InlineData(Ease.Type.OutExpo, 1, 10 - 10f / 1024)]
    [InlineData(Ease.Type.InOutBack, 0.25f, -0.9968185f)]
    public void Curves_run_from_start_to_end(Ease.Type type, float value, float expected) =>
        Assert.Equal(expected, Ease.Resolve(type)(0, 10, value), 0.001f);
}
