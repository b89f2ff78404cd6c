/*
 * Checks where TweenMove and TweenSequence put their objects after given times. The root starts
 * inactive, so the tweens can be set up first and begin when it is switched on. The tests then
 * step the engine at 60 frames a second and compare rounded positions.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.App.Ui;

[Collection("engine")]
public sealed class TweenTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly SceneObject root = new("root") { ActiveSelf = false };

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_tween_begins_again_where_it_stood_first()
    {
        var move = Move(1, 10);
        move.loopNum = 2;
        move.delayBefore = 0.5f;
        move.delayAfter = 0.5f;
        root.ActiveSelf = true;
        // Each number is the time since the sample before. One round lasts 0.5 + 1 + 0.5 seconds,
        // so the samples fall at 0.4, 1.0, 1.7, 2.4, 3.0 and 3.7, the fourth in the delay of round
        // two.
        Assert.Equal(
            [0, 5, 10, 0, 5, 10],
            new[] { 0.4f, 0.6f, 0.7f, 0.7f, 0.6f, 0.7f }.Select(later => At(later, move))
        );
        root.ActiveSelf = false;
        root.ActiveSelf = true;
        Assert.Equal(0, At(0.2f, move));
        At(0.8f, move);
        root.ActiveSelf = false;
        // Stopped halfway, the tween doesn't move on while its root is inactive.
        Assert.Equal(5, At(1, move));
    }

    [Fact]
    public void A_sequence_plays_its_tweens_together_or_in_turn()
    {
        // a and b start together and c waits for the longer one, b. After 1 second b is halfway;
        // after 2.5 c has run for half a second.
        var (a, b, c) = (Move(1, 10), Move(2, 10), Move(1, 10));
        root.Add<TweenSequence>().tweeens =
        [
            new() { tween = a },
            new() { tween = b, isJoin = true },
            new() { tween = c },
        ];
        root.ActiveSelf = true;
        engine.Step(60);
        Assert.Equal([10, 5, 0], Places());
        engine.Step(90);
        Assert.Equal([10, 10, 5], Places());

        float[] Places() => [.. new[] { a, b, c }.Select(tween => MathF.Round(tween.Transform.LocalPosition.X, 1))];
    }

    TweenMove Move(float seconds, float to)
    {
        var move = new SceneObject("thing", root).Add<TweenMove>();
        move.duration = seconds;
        move.position = new Vector3(to, 0, 0);
        return move;
    }

    float At(float secondsLater, TweenMove move)
    {
        engine.Step((int)MathF.Round(secondsLater * 60));
        return MathF.Round(move.Transform.LocalPosition.X);
    }
}
