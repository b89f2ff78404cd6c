/*
 * Repacks the engine's `Resolution` values as vectors, width first and height second, passing both
 * on without any scaling of its own.
 */
using Quorix;
using Rendering;

namespace Brevant.UI;

/// <summary>Sizes of the screen in whole pixels.</summary>
public static class UIRenderingUtility
{
    public static Vector2Int GetScreenSize() => ToVector(RenderingUtility.GetScreenSize());

    public static Vector2Int GetDeviceScreenSize() => ToVector(RenderingUtility.GetDeviceScreenSize());

    static Vector2Int ToVector(Resolution size) => new(size.Width, size.Height);
}
