namespace Rendering;

/// <summary>The whole screen out of focus: made small in steps and large again, which costs next to nothing.</summary>
public static class ScreenBlur
{
    /// <summary>The picture has at least `FewestRows` rows when it is smallest. In the result its sides are halved `Last` times.</summary>
    const int FewestRows = 30,
        Last = 2;

    /// <summary>Call it at the end of a frame, when all is drawn. The caller releases the texture.</summary>
    public static RenderTexture Take(int screenWidth, int screenHeight)
    {
        var result = RenderTexture.Borrow(Halved(screenWidth, Last), Halved(screenHeight, Last));
        var deepest = Math.Max(Last + 1, BitOperations.Log2((uint)(screenHeight / FewestRows)));
        var steps = new DrawCommands("ScreenBlur");
        var from = DrawCommands.CameraPicture;
        for (var depth = 1; depth <= deepest; depth++)
            Step(depth);
        for (var depth = deepest - 1; depth > Last; depth--)
            Step(depth);
        steps.Copy(from, result);
        steps.Run();
        return result;

        void Step(int depth)
        {
            var to = steps.Temporary("_Blurred", Halved(screenWidth, depth), Halved(screenHeight, depth));
            steps.Copy(from, to);
            from = to;
        }
    }

    static int Halved(int size, int times) => Math.Max(1, size >> times);
}
