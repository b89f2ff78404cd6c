#pragma warning disable CS0169 // scenes fill these fields, and tools look there
namespace Brevant.Debugs;

/// <summary>What tools find on the canvas that a scene has for them.</summary>
public class UIDebugCanvas : Component
{
    Canvas m_Canvas;

    /// <summary>Receives the touches while a tool is open.</summary>
    Box m_DMenuMask;
    Transform m_TextRoot;
    SceneObject m_TextObj;
    Box m_Root;
}
