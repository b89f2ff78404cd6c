/*
 * Checks two ways of making scenery vanish before the camera: walls that fade by the direction of
 * the view, and things that are switched off when the camera is near. A fade runs over engine
 * steps, so tests step halfway or to the end before they read it. The walls share one material,
 * while each one's transparency is read from the values of its own renderer; only the shader
 * keyword sits on the material.
 */
using Brevant.Share;
using Brevant.Share.UserRoom;
using Tests.Engine;

namespace Tests.Game.Live.Stage;

[Collection("engine")]
public sealed class TransparencyTests : IDisposable
{
    readonly BareEngine engine = new(BareEngine.BuiltIn);
    readonly SceneObject camera = new("Camera");
    readonly Material paint = new(Shader.Find("Figure"));

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// The view is fetched through a callback, so turning the camera later reaches walls that
    /// already exist. A wall turned the same way as the camera fades, one turned by 180 degrees
    /// stays.
    /// </summary>
    MeshRenderer Wall(float angle)
    {
        var wall = new SceneObject("Wall").Add<MeshRenderer>();
        wall.Material = paint;
        wall.Transform.LocalAngles = new Vector3(0, angle, 0);
        ObjectTransparent.Create(new ObjectTransparent.Param { obj = wall.Object, onView = () => camera.Transform });
        return wall;
    }

    [Fact]
    public void Walls_with_one_paint_fade_each_by_itself()
    {
        var looked = Wall(0);
        var other = Wall(180);
        engine.Step(20);
        Assert.InRange(Alpha(looked), 0.2f, 0.8f);
        engine.Step(20);
        Assert.Equal((0, 1), (Alpha(looked), Alpha(other)));
        Assert.True(paint.Keyword(ObjectTransparentBase.TRANSPARENCY));

        camera.Transform.LocalAngles = new Vector3(0, 180, 0);
        engine.Step(40);
        Assert.Equal((1, 0), (Alpha(looked), Alpha(other)));
        // The faded wall goes while the other is opaque again, so nothing needs the shared keyword
        // any longer and it must be cleared.
        other.Object.Destroy();
        engine.Step();
        Assert.False(paint.Keyword(ObjectTransparentBase.TRANSPARENCY));
    }

    /// <summary>
    /// The limit grows with the scale: a base size of 2 hides the thing at 1.9 but not at 2.1, and
    /// at twice the scale still at 3.9. A material with the other shader is hidden as well.
    /// </summary>
    [Theory]
    [InlineData(1, 1.9f, true, false)]
    [InlineData(1, 2.1f, true, true)]
    [InlineData(2, 3.9f, true, false)]
    [InlineData(2, 3.9f, false, false)]
    public void A_thing_is_gone_when_the_camera_is_in_it(float scale, float distance, bool canFade, bool isSeen)
    {
        var thing = new SceneObject("Thing").Add<MeshRenderer>();
        thing.Material = canFade ? paint : new Material(Shader.Find("Plain"));
        thing.Transform.LocalScale = new Vector3(scale);
        var transparent = ObjectDistanceTransparent.Create(
            new ObjectDistanceTransparent.Param
            {
                obj = thing.Object,
                LayerMask = 1,
                BaseSize = 2,
            }
        );
        transparent.UpdateDistance(distance);
        engine.Step(40);
        Assert.Equal(isSeen, thing.Enabled);
    }

    static float Alpha(Renderer renderer)
    {
        var values = new ShaderValues();
        // A renderer without values of its own counts as opaque.
        return renderer.GetValues(values) ? values.GetFloat("_Transparency") : 1;
    }
}
