/*
 * Checks that a sorting group is placed among others by its own order: the red sheet's 100 counts
 * for nothing against the green 5, so red is hidden with the group at 1 and seen with it at 9.
 */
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
}
