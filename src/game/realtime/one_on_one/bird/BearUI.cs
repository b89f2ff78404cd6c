using System.Collections;

namespace Brevant.Realtime.Bird;

/// <summary>A bear beside the picture: it lets go when its side shoots.</summary>
public class BearUI : Component
{
    const float ShotSeconds = 3;

    SceneObject m_DefaultBear,
        m_ShotBear;

    public void PlayShotAnim() => Run(ShotAnim());

    IEnumerator ShotAnim()
    {
        Show(isShooting: true);
        yield return WaitFor.Seconds(ShotSeconds);
        Show(isShooting: false);
    }

    void Show(bool isShooting)
    {
        m_DefaultBear.ActiveSelf = !isShooting;
        m_ShotBear.ActiveSelf = isShooting;
    }
}
