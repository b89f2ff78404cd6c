/*
 * Drives stage components through engine steps or direct messages and checks what they leave
 * behind: active digit objects, the static sunlight and ambient sky, a collider's radius. Each
 * test makes its own BareEngine before any scene object and disposes it on leaving. Expected
 * values are written beside the tests or read from the engine before the component under test
 * exists.
 */
using Tests.Engine;

namespace Tests.Game.Live.Stage;

[Collection("engine")]
public class StageTests
{
    /// <summary>
    /// A single digit lights the object of its own index; two digits light 10 + tens and 20 +
    /// units, so 42 gives 14 and 22. A negative number lights nothing.
    /// </summary>
    [Theory]
    [InlineData(7, new[] { 7 })]
    [InlineData(42, new[] { 14, 22 })]
    [InlineData(10, new[] { 11, 20 })]
    [InlineData(-1, new int[0])]
    public void A_number_shows_its_digits(int flag, int[] shown)
    {
        using var engine = new BareEngine();
        var number = new SceneObject("number").Add<PellomaTrackFlagNumberActive>();
        var digits = Enumerable.Range(0, 30).Select(i => new SceneObject($"{i}")).ToList();
        Member.Find(number.GetType(), "m_FlagSet").Write(number, digits);
        // Another number comes first, so the second call must also put out what that one lit.
        number.OnReceive(99);
        number.OnReceive(flag);
        Assert.Equal(shown, Enumerable.Range(0, 30).Where(i => digits[i].ActiveSelf));
    }

    /// <summary>He leaves the live in the middle of it.</summary>
    [Fact]
    public void Whoever_leaves_in_the_dark_finds_light_elsewhere()
    {
        using var engine = new BareEngine();
        var (sun, sky) = (Drawing.Sunlight, Drawing.AmbientSky);
        // A height of zero leaves the light alone; the full scale set later cuts it below a third.
        var dark = new SceneObject("dark") { Transform = { LocalScale = new Vector3(1, 0, 1) } };
        dark.Add<Brevant.Live.Blackout>();
        engine.Step(2);
        Assert.Equal(sun, Drawing.Sunlight);
        dark.Transform.LocalScale = Vector3.One;
        engine.Step(2);
        Assert.True(Drawing.Sunlight.G < sun.G / 3);
        dark.Destroy();
        engine.Step(2);
        Assert.Equal((sun, sky), (Drawing.Sunlight, Drawing.AmbientSky));
    }

    /// <summary>A knee of so many degrees between thigh and shin.</summary>
    [Theory]
    [InlineData(120, 1)]
    [InlineData(60, .538f)]
    [InlineData(10, .2f)]
    public void A_folded_limb_has_a_thin_collider(float angle, float radius)
    {
        using var engine = new BareEngine();
        Transform At(float x, float y) =>
            new SceneObject("bone") { Transform = { Position = new Vector3(x, y, 0) } }.Transform;
        // Only the directions of the two bones make the angle, as they don't touch. The radius
        // follows the cosine between the limits: for 60 degrees, (.866 - .5) / .866 = .423, and .2
        // + .8 * .423 = .538. Beyond 30 and 90 it stays at .2 and 1.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        var limb = new SceneObject("limb") { ActiveSelf = false };
        var collider = limb.Add<SwingCollider>();
        collider.Radius = 1;
        var scaler = limb.Add<SpringCapsuleColliderScaler>();
        (scaler.targetBoneStart1, scaler.targetBoneEnd1, scaler.targetBoneStart2, scaler.targetBoneEnd2) = (
            At(0, 0),
            At(2, 0),
            At(5, 5),
            At(5 + cos, 5 + sin)
        );
        scaler.minAngle = 30;
        scaler.maxAngle = 90;
        scaler.minRadius = .2f;
        limb.ActiveSelf = true;
        // The scaler has not yet acted after five steps, but has by ten.
        engine.Step(5);
        Assert.Equal(1, collider.Radius);
        engine.Step(5);
        Assert.Equal(radius, collider.Radius, .001f);
    }
}
