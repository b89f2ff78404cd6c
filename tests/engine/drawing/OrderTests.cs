/*
 * Checks which of two overlapping sheets is seen. The rows show what decides at queue 3000 and
 * above: first the sorting layer, then the order in it, then the queue, and last the depth. So
 * order 0 in Default covers order 9 in Back, and order 0 at queue 3000 covers order -1 at 3001. At
 * queue 2000 the nearer sheet wins, even against a higher layer.
 */
namespace Tests.Engine.Drawing;

[Collection("engine")]
public class OrderTests
{
    static readonly Color Red = new(1, 0, 0),
        Green = new(0, 1, 0);

    /// <summary>Two sheets, the red one nearer. What is drawn later covers; solid things obey depth alone.</summary>
    [Theory]
    [InlineData(2000, "Back", 0, 2000, "Front", 9, "red")]
    [InlineData(3000, "Default", 0, 3000, "Default", 0, "red")]
    [InlineData(3000, "Default", 0, 3000, "Default", 1, "green")]
    [InlineData(3000, "Back", 9, 3000, "Default", 0, "green")]
    [InlineData(3001, "Default", 0, 3000, "Default", 0, "red")]
    [InlineData(3000, "Default", 0, 3001, "Default", 0, "green")]
    [InlineData(3000, "Default", 0, 3001, "Default", -1, "red")]
    public void Later_things_cover(
        int redQueue,
        string redLayer,
        int redOrder,
        int greenQueue,
        string greenLayer,
        int greenOrder,
        string seen
    )
    {
        using var studio = new Studio();
        // The camera stands at z -10, so -1 is nearer than 1.
        Add(studio, Red, -1, redQueue, redLayer, redOrder);
        Add(studio, Green, 1, greenQueue, greenLayer, greenOrder);
        Studio.AssertNear(seen == "red" ? Red : Green, studio.ColorAt());
    }

    static void Add(Studio studio, Color color, float z, int queue, string layer, int order)
    {
        var sheet = studio.AddSheet(new Material(Shader.Find("Unlit")) { Color = color, Queue = queue }, z);
        sheet.SortingLayer = layer;
        sheet.SortingOrder = order;
    }
}
