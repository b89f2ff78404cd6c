/*
 * Copies the current input state into marks and text in each frame while the root is active.
 * `OnFrame` first grows the pool of marks to the number of touches and passes each touch to its
 * mark, then rebuilds the text from nothing, with a line for each state that holds. The pool never
 * shrinks, so marks are used again for later touches.
 */
using System.Text;
using Quorix.UGUIExtension;

namespace Brevant.Debugs;

/// <summary>Shows what fingers do: a mark for each, and the input's state as lines of text. Place its template over everything and call `Show`.</summary>
public class UIDebugInputData : Component
{
    Box m_Root;
    Text m_Text;

    /// <summary>The first mark; the others are copies of it.</summary>
    UIDebugTouchPoint m_TouchPointOriginal;

    readonly List<UIDebugTouchPoint> m_Points = [];
    readonly List<SceneObject> m_Under = [];
    readonly StringBuilder m_Lines = new();

    public void Show(bool show) => m_Root.Object.ActiveSelf = show;

    protected override void OnFrame()
    {
        // A skipped frame leaves marks and text as they were last.
        if (!m_Root.Object.ActiveSelf || !InputManager.IsValid())
            return;
        var info = InputManager.I.CurrentInfo;
        // The template itself serves as the first mark, so three touches need only two copies.
        if (m_Points.Count == 0)
            m_Points.Add(m_TouchPointOriginal);
        while (m_Points.Count < info.Touchs.Length)
            m_Points.Add(m_TouchPointOriginal.Copy(m_Root));
        // Touch and mark share an index; hiding the mark of a touch that isn't pressed is left to
        // `Set`.
        for (var i = 0; i < info.Touchs.Length; i++)
            m_Points[i].Set(info.Touchs[i]);

        m_Lines.Clear();
        AddText($"MultiTouch : {Input.AllowsManyTouches}", Input.AllowsManyTouches ? "green" : "red");
        if (info.IsMousePress)
            AddText($"Drag : {info.DragDistance}");
        if (info.IsMousePressRight)
            AddText($"SecondDrag : {info.DragDistanceRight}");
        if (info.IsPinch)
            AddText($"PinchDiff : {info.GetDiffPinchDistance()}");
        if (info.IsEventSystemTouch)
        {
            if (Pointer.Selected is { } selected)
                AddText($"Touch : {selected.Name}");
            Pointer.Find(info.InputPosition.ToVector2(), m_Under);
            foreach (var thing in m_Under)
                AddText($"Raycast UI : {thing.Name}");
        }
        m_Text.Value = m_Lines.ToString();
    }

    void AddText(string message, string color = "white") => m_Lines.Append($" <color={color}>{message}</color>\n");
}
