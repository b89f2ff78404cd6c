namespace Tests.Engine.Drawing;

[Collection("engine")]
public class GroupTests
{
    static readonly Color Red = new(1, 0, 0),
        Green = new(0, 1, 0);

    static Material Paint(Color color) => new(Shader.Find("Unlit")) { Color = color, Queue = 3000 };

    [Fact]
    public void A_sorting_group_lies_as_one_between_others()
    {
        using var studio = new Studio();
        var middle = studio.AddSheet(Paint(Green));
        middle.SortingOrder = 5;
        var group = new SceneObject("group").Add<SortingGroup>();
        var inside = studio.AddSheet(Paint(Red));
        inside.SortingOrder = 100;
        inside.Object.SetParent(group.Object, keepWorldPlace: true);
        group.SortingOrder = 1;
        Studio.AssertNear(Green, studio.ColorAt());
        group.SortingOrder = 9;
        Studio.AssertNear(Red, studio.ColorAt());
    }

    [Fact]
    public void What_is_small_on_the_screen_shows_its_simple_form()
    {
        using var studio = new Studio();
        studio.Camera.Object.Tag = "MainCamera";
        MeshRenderer near = studio.AddSheet(Paint(Red)),
            far = studio.AddSheet(Paint(Green));
        var thing = new SceneObject("thing").Add<DetailLevels>();
        near.Object.SetParent(thing.Object, keepWorldPlace: true);
        far.Object.SetParent(thing.Object, keepWorldPlace: true);
        thing.Levels = [(.5f, [near]), (.01f, [far])];
        studio.Step();
        Studio.AssertNear(Red, studio.ColorAt());
        studio.Camera.OrthographicSize = 8;
        studio.Step();
        Studio.AssertNear(Green, studio.ColorAt());
        thing.Force(0);
        studio.Step();
        Studio.AssertNear(Red, studio.ColorAt());
    }

    [Fact]
    public void Spheres_are_told_when_they_come_into_sight_and_closer()
    {
        using var studio = new Studio();
        using var group = new VisibilityGroup
        {
            Camera = studio.Camera,
            DistanceFrom = studio.Camera.Transform,
            Bands = [5, 20],
        };
        List<(int, bool, int)> heard = [];
        group.Changed += (sphere, seen, band) => heard.Add((sphere, seen, band));
        group.Spheres.Add((Vector3.Zero, .5f));
        group.Spheres.Add((new Vector3(50, 0, 0), .5f));
        studio.Step();
        Assert.Equal([(0, true, 1), (1, false, 2)], heard);
        studio.Camera.Transform.Position = new Vector3(50, 0, -3);
        studio.Step();
        Assert.Equal([(0, false, 2), (1, true, 0)], heard[2..]);
    }
}
