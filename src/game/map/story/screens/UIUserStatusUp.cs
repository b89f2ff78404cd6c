using System.Collections;
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The player spends the points of his ranks on what the robot is good at.</summary>
public class UIUserStatusUp : AppStackableUI<UIUserStatusUp.Param>
{
    public const string AssetPath = "UI/UIUserStatusUp";

    public enum Event
    {
        /// <summary>With a `StatusUpParam` of the player manager.</summary>
        Close = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public UserParameter Parameter;
        public Action? OnClose;
    }

    /// <summary>A thing that the robot is good at, and its two buttons.</summary>
    [Serializable]
    public class StatusParts
    {
        public Text SkillPointText;

        /// <summary>The skill as it was, and as it will be.</summary>
        public Image SkillSlider;
        public Image GrowSlider;
        public Text StatusValueText;
        public Button LeftButon;
        public Button RightButton;
        public string UnitLabel = "";

        [NonSerialized]
        public int SkillPoint;

        [NonSerialized]
        public int OriginSkillPoint;
    }

    /// <summary>The most points that one of them takes.</summary>
    const int StatusMax = 30;

    static readonly UserParameterType[] s_Types =
    [
        UserParameterType.Power,
        UserParameterType.BulletSpeed,
        UserParameterType.Accuracy,
        UserParameterType.CoolTime,
        UserParameterType.Armor,
        UserParameterType.FuelEfficiency,
        UserParameterType.MaxMovingSpeed,
    ];

    Color m_ChangeSkillColor;
    Color m_OriginColor;
    Text m_RemainPointText;
    StatusParts[] m_StatusParts;
    Button m_FixButton;

    int m_RemainPoint;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_RemainPoint = m_Param.Parameter.UnusedSkillPoint;
        m_FixButton.Clicked += OnClickOk;
        for (var i = 0; i < m_StatusParts.Length; i++)
        {
            var (part, type) = (m_StatusParts[i], s_Types[i]);
            part.SkillPoint = part.OriginSkillPoint = m_Param.Parameter.PointsOf(type);
            part.LeftButon.OnStep(() => Move(part, type, -1));
            part.RightButton.OnStep(() => Move(part, type, 1));
            Show(part, type);
        }
        ShowWhatCanMove();
        yield break;
    }

    /// <summary>Gives points to a skill, or takes them back. Those that were spent on an earlier day stay.</summary>
    void Move(StatusParts part, UserParameterType type, int points)
    {
        var next = part.SkillPoint + points;
        if (m_RemainPoint < points || next > StatusMax || next < part.OriginSkillPoint)
            return;
        part.SkillPoint = next;
        m_RemainPoint -= points;
        Show(part, type);
        ShowWhatCanMove();
    }

    /// <summary>A full skill takes no more points, and neither does any once they are spent.</summary>
    void ShowWhatCanMove()
    {
        foreach (var part in m_StatusParts)
        {
            part.LeftButon.Interactable = part.SkillPoint > part.OriginSkillPoint;
            part.RightButton.Interactable = m_RemainPoint > 0 && part.SkillPoint < StatusMax;
        }
    }

    void Show(StatusParts part, UserParameterType type)
    {
        m_RemainPointText.Value = $"{m_RemainPoint}";
        part.SkillPointText.Value = $"{part.SkillPoint}";
        part.SkillPointText.Color = part.StatusValueText.Color =
            part.SkillPoint == part.OriginSkillPoint ? m_OriginColor : m_ChangeSkillColor;
        if (MasterDataManager.I.FindUserParamter(type) is not { SkillPointMax: > 0 } info)
            return;
        part.SkillSlider.FillAmount = (float)part.OriginSkillPoint / info.SkillPointMax;
        part.GrowSlider.FillAmount = (float)part.SkillPoint / info.SkillPointMax;
        var value = info.ParameterMin + (info.ParameterMax - info.ParameterMin) * part.GrowSlider.FillAmount;
        part.StatusValueText.Value = string.Create(CultureInfo.InvariantCulture, $"{value:0.##} {part.UnitLabel}");
    }

    void OnClickOk()
    {
        var chosen = new UserParameter { UnusedSkillPoint = m_RemainPoint };
        for (var i = 0; i < m_StatusParts.Length; i++)
            chosen.PointsOf(s_Types[i]) = m_StatusParts[i].SkillPoint;
        m_Param.Dispatcher.Dispatch(Event.Close, new MapPlayerManager.StatusUpParam(chosen, m_Param.OnClose));
    }

    /// <summary>Asks before points are spent for good: who leaves by the back key may only have looked.</summary>
    protected override void OnBackKey()
    {
        var spent = m_Param.Parameter.UnusedSkillPoint - m_RemainPoint;
        if (spent == 0)
        {
            OnClickOk();
            return;
        }
        UIManager.I.OpenYesNoDialog(
            "",
            $"{spent}ポイントを使いますか？\n使ったポイントは、もどせません。",
            OnClickOk,
            GiveBack
        );
    }

    void GiveBack()
    {
        foreach (var part in m_StatusParts)
            part.SkillPoint = part.OriginSkillPoint;
        m_RemainPoint = m_Param.Parameter.UnusedSkillPoint;
        OnClickOk();
    }
}
