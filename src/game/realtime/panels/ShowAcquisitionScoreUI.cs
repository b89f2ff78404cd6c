/*
 * Fills in the icon and points, colours the panel for one side and shows it for 2 seconds, as a
 * coroutine that the caller runs.
 */
using System.Collections;
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>Shows the points of a turn in the colours of the side that made them.</summary>
public sealed class ShowAcquisitionScoreUI : OneOnOnePanel
{
    Image m_Background,
        m_Icon;
    List<Image> m_EffectLineLight = [],
        m_EffectLineDark = [];
    Text m_Score;
    Sprite m_ActorBgSprite,
        m_PlayerBgSprite;
    Color m_ActoColorLight,
        m_ActoColorDark,
        m_PlayerColorLight,
        m_PlayerColorDark;

    public IEnumerator Play(Sprite? icon, int score, OneOnOneTurn turn)
    {
        Fill(m_Icon, m_Score, icon, $"{score}");
        // Any turn other than Actor, None included, takes the player's colours.
        var (ground, light, dark) =
            turn == OneOnOneTurn.Actor
                ? (m_ActorBgSprite, m_ActoColorLight, m_ActoColorDark)
                : (m_PlayerBgSprite, m_PlayerColorLight, m_PlayerColorDark);
        m_Background.Sprite = ground;
        m_EffectLineLight.ForEach(line => line.Color = light);
        m_EffectLineDark.ForEach(line => line.Color = dark);
        yield return ShowFor(ShortTime);
        // The caller goes on one frame after the panel has been hidden.
        yield return null;
    }
}
