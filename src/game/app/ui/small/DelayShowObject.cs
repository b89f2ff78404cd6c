using System.Collections;

namespace Brevant;

/// <summary>Shows something two frames late: when layouts and animators have settled.</summary>
public class DelayShowObject : Component
{
    SceneObject m_Obj;

    protected override void OnFirstFrame() => Run(Show());

    IEnumerator Show()
    {
        yield return null;
        yield return null;
        m_Obj.ActiveSelf = true;
    }
}
