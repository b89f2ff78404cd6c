using Brevant;
using Tests.Engine;
using Tests.Engine.Drawing;

namespace Tests.Game.Live.Stage;

[Collection("engine")]
public class ShadowTests
{
    /// <summary>Two sheets hang over each other above a white floor, out of sight of the camera that looks down at it. Their shadow is as dark as that of one.</summary>
    [Theory]
    [InlineData(false, .66f)]
    [InlineData(true, 1)]
    public void A_flat_shadow_falls_where_the_light_throws_none(bool hasSun, float expected)
    {
        using var studio = new Studio(contentFolder: BareEngine.BuiltIn);
        studio.Camera.Object.Add<CameraEventDispatcher>();
        studio.Camera.Transform.Position = new Vector3(0, 1, 0);
        studio.Camera.Transform.LocalAngles = new Vector3(90, 0, 0);
        if (hasSun)
            new SceneObject("sun").Add<Light>().CastsShadow = true;
        studio.AddSheet(new Material(Shader.Find("Unlit"))).Transform.LocalAngles = new Vector3(90, 0, 0);
        var figure = new SceneObject("figure");
        foreach (var height in new[] { 2f, 3f })
        {
            var sheet = studio.AddSheet(new Material(Shader.Find("Unlit")));
            sheet.Transform.Position = new Vector3(0, height, 0);
            sheet.Transform.LocalAngles = new Vector3(90, 0, 0);
            sheet.Object.SetParent(figure, keepWorldPlace: true);
        }
        figure.Add<Brevant.Share.ActorInfomation>();
        Assert.Equal(2, PlaneShadow.Create([figure, figure.Children[0]]).Length);
        Assert.Equal(expected, studio.ColorAt().G, .06f);
    }
}
