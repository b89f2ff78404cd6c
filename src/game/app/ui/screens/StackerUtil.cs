using Brevant.UI;

namespace Brevant;

public static class StackerUtil
{
    /// <summary>Makes an object a stack of screens with a canvas of its own. What it has already stays.</summary>
    public static void SetStackerCanvas(SceneObject? target)
    {
        if (!target.Exists())
            return;
        target.GetOrAdd<AppUIStacker>();
        target.GetOrAdd<Canvas>();
        target.GetOrAdd<CanvasAdjuster>();
        target.GetOrAdd<CanvasController>();
    }
}
