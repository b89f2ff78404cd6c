/*
 * Shows the mark while its finger presses, and moves it to the touch, converted to the space of
 * the parent, which must be a `Box`.
 */
namespace Brevant.Debugs;

/// <summary>The mark of one finger, with its place.</summary>
public class UIDebugTouchPoint : Component
{
    SceneObject m_Root;
    Text m_Text;

    public void Set(InputInfo.TapInfo info)
    {
        m_Root.ActiveSelf = info.IsPress;
        // If the conversion fails, the mark keeps its last place and text.
        if (
            !info.IsPress || !((Box)Transform.Object.Parent!.Transform).ScreenToLocal(info.InputPosition, out var place)
        )
            return;
        Transform.LocalPosition = new Vector3(place, 0);
        m_Text.Value = $"({info.InputPosition.X:0.0},{info.InputPosition.Y:0.0})";
    }
}
