/*
 * Checks a colour gradient laid over a quad, and the life of effects. The gradient rewrites a mesh
 * directly, and the result is read back as triangles. Effect keeps its loader in static state, so
 * the order of the second test matters: play with no loader, initialize, play, then abort.
 */
using Brevant;
using Quorix;
using Tests.Engine;

namespace Tests.Game.App.Visuals;

[Collection("engine")]
public sealed class VisualTests : IDisposable
{
    /// <summary>
    /// Answers at once with an empty object, so the test can read Value without stepping.
    /// </summary>
    sealed class Loader : IEffectLoader
    {
        public IFuture<SceneObject> LoadAsync(string asset, IEffectContext context) =>
            FutureHelper.Success(new SceneObject(asset));

        public IFuture<bool> Abort() => FutureHelper.Successed;
    }

    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_gradient_has_its_colours_at_their_places()
    {
        var box = new SceneObject("image", withBox: true);
        ((Box)box.Transform).Size = new Vector2(100, 40);
        var gradation = box.Add<SliceGradationColor>();
        typeof(SliceGradationColor)
            .GetField("m_Gradient", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .SetValue(gradation, new ColorGradient((0, Color.Black), (0.5f, Color.White), (1, Color.Black)));
        var mesh = new VertexList();
        mesh.AddQuad(Corner(-50, -20), Corner(-50, 20), Corner(50, 20), Corner(50, -20));
        ((IVertexEffect)gradation).Rewrite(mesh);
        var triangles = new List<UiVertex>();
        mesh.ReadTriangles(triangles);
        // The middle colour at 0.5 cuts the quad at x = 0 into two, which makes four triangles of
        // three corners. At the cut Uv.X is (0 + 50) / 100 = 0.5.
        Assert.Equal(12, triangles.Count);
        foreach (var vertex in triangles)
        {
            Assert.Equal(vertex.Position.X == 0 ? Color.White : Color.Black, vertex.Color);
            Assert.Equal((vertex.Position.X + 50) / 100, vertex.Uv.X);
        }
        // The quad is 100 by 40; a gap or an overlap between the pieces would change the sum.
        Assert.Equal(4000, Area(triangles), 0.1f);

        static UiVertex Corner(float x, float y) =>
            new() { Position = new Vector3(x, y, 0), Uv = new Vector2((x + 50) / 100, (y + 20) / 40) };
        static float Area(List<UiVertex> all) =>
            Enumerable
                .Range(0, all.Count / 3)
                .Sum(i =>
                    Vector3
                        .Cross(
                            all[i * 3 + 1].Position - all[i * 3].Position,
                            all[i * 3 + 2].Position - all[i * 3].Position
                        )
                        .Length() / 2
                );
    }

    [Fact]
    public void Effects_end_by_themselves_or_with_the_game()
    {
        Assert.Equal("Loaderが生成されていません", Effect.PlayOnLoaded(Effect.Param.Loop("x")).Error!.Message);
        Effect.Initialize(new Loader());
        var brief = Effect.PlayOnLoaded(Effect.Param.Duration("brief", 0.5f)).Value;
        var endless = Effect.PlayOnLoaded(Effect.Param.Loop("endless")).Value;
        // Half a second is 30 frames: 28 stay short of it and 5 more pass it.
        engine.Step(28);
        Assert.True(brief.IsPlaying);
        engine.Step(5);
        // False means that the effect ran out by itself; Stop and Abort below give true.
        Assert.False(brief.Future.Value);
        Assert.False(brief.Object.Exists());
        Assert.True(endless.IsPlaying);
        var sparks = new SceneObject("sparks").Add<Particles>();
        Assert.True(sparks.IsAlive());
        // With isAutoDestroy off the object isn't destroyed with the effect, so its particles can
        // still be asked afterwards.
        Assert.True(Effect.Play(sparks.Object, Effect.Param.Alive("", isAutoDestroy: false)).Stop().Value);
        Assert.False(sparks.IsAlive());
        Assert.True(Effect.Abort().Succeeded);
        Assert.True(endless.Future.Value);
        Assert.Throws<InvalidOperationException>(() => Effect.Play(new SceneObject("late"), Effect.Param.Loop("x")));
    }
}
