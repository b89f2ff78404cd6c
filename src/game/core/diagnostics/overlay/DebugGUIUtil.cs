/*
 * Replaces `target` by insets grown on each side, reordering the amounts for the constructor.
 */
namespace Quorix.Debugs;

public static class DebugGUIUtil
{
    public static void AddRectOffset(ref Insets target, float left, float right, float top, float bottom) =>
        target = new Insets(target.Left + left, target.Top + top, target.Right + right, target.Bottom + bottom);
}
