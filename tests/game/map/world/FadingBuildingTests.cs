/*
 * Checks that one building of a shared mesh can fade while its neighbour stays. Two colliders
 * carry the ids that the mesh holds for its corners; their enter and exit events reach the fader
 * on the town, and the studio's picture shows the result. The background is red, so red at a point
 * means that the building there has faded.
 */
using Brevant;
using Tests.Engine;
using Tests.Engine.Drawing;

namespace Tests.Game.Maps;

[Collection("engine")]
public class FadingBuildingTests
{
    /// <summary>The left half of the sheet is building 1, the right one building 256.</summary>
    [Fact]
    public void Of_buildings_that_are_drawn_together_one_fades()
    {
        using var studio = new Studio(contentFolder: BareEngine.BuiltIn);
        studio.Camera.Background = new Color(1, 0, 0);
        // The town stays inactive until sheet and colliders are in it, so the fader finds them all
        // when it wakes.
        var town = new SceneObject("town") { ActiveSelf = false };
        var sheet = studio.AddSheet(new Material(Shader.Find("TownBlock")));
        sheet.Object.SetParent(town, keepWorldPlace: true);
        var mesh = new Mesh();
        mesh.SetPositions([
            new(-.5f, -.5f, 0),
            new(-.5f, .5f, 0),
            new(0, .5f, 0),
            new(0, -.5f, 0),
            new(0, -.5f, 0),
            new(0, .5f, 0),
            new(.5f, .5f, 0),
            new(.5f, -.5f, 0),
        ]);
        mesh.SetNormals([.. Enumerable.Repeat(-Vector3.UnitZ, 8)]);
        mesh.SetUvs(0, new Vector2[8]);
        // The second set of coordinates holds the building's id in X. The corners at x = 0 exist
        // twice, as a shared one could hold only one id.
        mesh.SetUvs(1, [.. Enumerable.Range(0, 8).Select(corner => new Vector2(corner < 4 ? 1 : 256, 0))]);
        mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7]);
        sheet.Mesh = mesh;
        MapBuildingCollider[] colliders =
        [
            .. new[] { 1, 256 }.Select(id =>
            {
                var made = new SceneObject("building", town).Add<MapBuildingCollider>();
                made.Setup(id);
                return made;
            }),
        ];
        town.Add<MapCityBuildingFader>();
        town.ActiveSelf = true;
        Assert.False(IsRed(.25f) || IsRed(.75f));
        colliders[0].OnEnterEvent();
        Wait();
        Assert.True(IsRed(.25f) && !IsRed(.75f));
        colliders[0].OnExitEvent();
        colliders[1].OnEnterEvent();
        Wait();
        Assert.True(!IsRed(.25f) && IsRed(.75f));

        bool IsRed(float x) => studio.ColorAt(x) is { R: > .9f, G: < .1f };

        void Wait()
        {
            // The fade takes several frames, so the color is read only after 20.
            for (var i = 0; i < 20; i++)
                studio.Step();
        }
    }
}
