/*
 * Fills a stage with thousands of waiting tasks, running tweens or moving objects and lets
 * Stage.Measure time its frames. Each method makes a stage of its own and disposes it, so the
 * three loads never add up.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>Many things that wait or move, without graphics.</summary>
static class Motions
{
    public static void Tasks()
    {
        using var stage = new Stage();
        var waiter = new SceneObject("waiter").Add<Waiter>();
        for (var i = 0; i < 10_000; i++)
            waiter.Run(Waiter.Wait());
        stage.Measure("10,000 waiting tasks (at most 2 ms)");
    }

    public static void Tweens()
    {
        using var stage = new Stage();
        for (var i = 0; i < 10_000; i++)
            new SceneObject("moved").Transform.MoveTo(Vector3.One, 1000);
        stage.Measure("10,000 running tweens (at most 2 ms)");
    }

    public static void Movers()
    {
        using var stage = new Stage();
        for (var i = 0; i < 2_000; i++)
            new SceneObject("mover").Add<Mover>();
        stage.Measure("2,000 objects that move by themselves");
    }

    sealed class Waiter : Component
    {
        /// <summary>
        /// Endless, and with a wait of 1,000 seconds, so that tasks spend the measurement waiting
        /// and not resuming.
        /// </summary>
        public static IEnumerator Wait()
        {
            while (true)
                yield return WaitFor.Seconds(1000);
        }
    }

    sealed class Mover : Component
    {
        protected override void OnFrame() => Transform.LocalPosition += Vector3.UnitX * Clock.Delta;

        /// <summary>
        /// The value is thrown away: reading it makes each mover ask for its world matrix in each
        /// frame.
        /// </summary>
        protected override void OnLateFrame() => _ = Transform.LocalToWorld;
    }
}
