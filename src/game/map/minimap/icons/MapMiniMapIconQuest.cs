using Brevant.Net;

namespace Brevant;

/// <summary>The place of a quest. New ones appear with an animation.</summary>
public class MapMiniMapIconQuest : MapMiniMapIconCommon
{
    const string TutorialTarget = "Tutorial_Quest_MiniMapIcon";
    static readonly NameId Appear = "Appear",
        Loop = "Loop";

    SceneObject m_IconRoot;
    SceneObject m_NewRoot;
    Box m_TutorialLocator;
    Animator m_Animator;

    /// <summary>One for each kind of quest: easy, normal, hard, mystery.</summary>
    Image[] m_IconCategory = [];

    /// <summary>Colour of quests that can't be played yet.</summary>
    Color m_NotOpenColor;

    /// <summary>True also when the tutorial points at this icon, or the map has opened to show it.</summary>
    public override bool IsNeeded =>
        base.IsNeeded || m_Param is MiniMapIconManager.QuestIconParam quest && (quest.IsTutorial || quest.IsAppear);

    /// <summary>A quest can be read at any time, whatever `IsClickCondition` says.</summary>
    protected override bool IsClickEnable => true;

    public override void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        base.Setup(param, view);
        var quest = (MiniMapIconManager.QuestIconParam)param;
        if (quest.IsTutorial)
            _ = new SceneObject(TutorialTarget, m_TutorialLocator.Object) { Tag = "Target" };
        m_IconRoot.ActiveSelf = !quest.IsAppear;
        ShowQuest(quest.Quest);
    }

    void ShowQuest(Quest quest)
    {
        m_NewRoot.ActiveSelf = quest.IsNew;
        var category = IndexOf(quest);
        for (var i = 0; i < m_IconCategory.Length; i++)
            m_IconCategory[i].Object.ActiveSelf = i == category;
        if (!quest.IsOpened)
            m_IconCategory[category].Color = m_NotOpenColor;
    }

    static int IndexOf(Quest quest) =>
        quest.IsMysteryQuest ? 3
        : quest.DifficultyLevel == QuestDifficultyLevel.HARD ? 2
        : quest.DifficultyLevel == QuestDifficultyLevel.NORMAL ? 1
        : 0;

    public void PlayAppearAnimation()
    {
        m_IconRoot.ActiveSelf = true;
        m_Animator.SetTrigger(Appear);
    }

    public void PlayLoopImmediate() => m_Animator.Play(Loop);

    public void OnClickQuestIcon() => m_NewRoot.ActiveSelf = false;
}
