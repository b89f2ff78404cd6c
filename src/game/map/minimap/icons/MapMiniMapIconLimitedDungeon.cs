/*
 * Shows a boss place on the map with a countdown, and greys it into a finished state when its time
 * is over. Setup picks the icon and may play an entrance; OnFrame then renews the time until the
 * area closes, and calls Finish once.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A place where a boss stands for some hours.</summary>
public class MapMiniMapIconLimitedDungeon : MapMiniMapIconCommon
{
    Animator m_Animator;
    AnimEventReceiver m_AnimReceiver;
    SceneObject m_IconNormal;
    SceneObject m_IconSpecial;
    Text m_LimitedTimerText;
    Color m_FinishedColor;

    [NonSerialized]
    TimeLimitedNamedArea m_Data;
    bool m_IsFinish;

    public override void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        base.Setup(param, view);
        // The parameter must be a NamedAreaIconParam with NamedAreaCommon data, or these casts
        // throw.
        var area = (MiniMapIconManager.NamedAreaIconParam)param;
        m_Data = ((NamedAreaCommon)param.Data!).TimeLimitedNamedArea;
        m_IconNormal.ActiveSelf = !area.IsSpecialBoss;
        m_IconSpecial.ActiveSelf = area.IsSpecialBoss;
        m_AnimReceiver.UpdateTrigger(name =>
        {
            if (name == "PlaySE")
                SoundManager.I.PlaySe(SoundId.SE.MapLimitedDungeonAppear);
        });
        if (area.IsAppear)
            m_Animator.Play("Appear");
    }

    protected override void OnFrame()
    {
        // Once finished, the last text stays and the colours aren't set again.
        if (m_IsFinish)
            return;
        m_LimitedTimerText.Value = m_Data.TimeLeft(TimeManager.I.CurrentTime);
        if (!m_Data.IsOpen(TimeManager.I.CurrentTime))
            Finish();
    }

    void Finish()
    {
        m_IsFinish = true;
        foreach (var graphic in Object.GetAllInChildren<Graphic>())
            if (graphic.Color.A > 0)
                graphic.Color = m_FinishedColor;
        DisableButton();
    }
}
