/*
 * Shows a gorilla at rest or throwing, with a mouth that waters more as turns pass; the count is
 * stored apart from its display, so that a throw can hold the change back until it ends.
 */
using System.Collections;

namespace Brevant.Realtime.Fruits;

/// <summary>A gorilla beside the picture. The longer the game lasts, the more its mouth waters.</summary>
public class GorillaUI : Component
{
    const int TurnThresholdS = 1,
        TurnThresholdM = 3,
        TurnThresholdL = 5;
    const float ThrowSeconds = 3;

    SceneObject m_DefaultGorilla,
        m_ThrowGorilla,
        m_YodareS,
        m_YodareM,
        m_YodareL;
    int m_TurnCount;

    public void UpdateTurnCount(int turnCount, bool isReflect)
    {
        m_TurnCount = turnCount;
        if (isReflect)
            Reflect();
    }

    public void PlayThrowAnim() => Run(ThrowAnim());

    IEnumerator ThrowAnim()
    {
        Show(isThrowing: true);
        yield return WaitFor.Seconds(ThrowSeconds);
        Reflect();
        Show(isThrowing: false);
    }

    void Show(bool isThrowing)
    {
        m_DefaultGorilla.ActiveSelf = !isThrowing;
        m_ThrowGorilla.ActiveSelf = isThrowing;
    }

    void Reflect()
    {
        // The stages add up: count 0 shows none, count 2 only S, count 3 both S and M, and count 5
        // or more all three.
        m_YodareS.ActiveSelf = m_TurnCount >= TurnThresholdS;
        m_YodareM.ActiveSelf = m_TurnCount >= TurnThresholdM;
        m_YodareL.ActiveSelf = m_TurnCount >= TurnThresholdL;
    }
}
