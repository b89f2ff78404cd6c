using Brevant.Net;

/// <summary>The gifts of a run: a card for each, two in a line, and how many are whole now.</summary>
public class UIMapShootingResultContinuous : UIMapShootingResult
{
    public new const string AssetPath = "UI/UIMapShootingResultContinuous";

    /// <summary>Canvas units: without cards, and for each line of them.</summary>
    const float TrayHeight = 252,
        LineHeight = 244;

    static readonly string[] s_CompleteVoice = ["GeneralYellComplete_07_00"];

    Box m_Tray;
    Text m_RestoredCount;

    public override void Initialize(UIMapShootingResultParam param)
    {
        var lines = (param.ProgressInfo.Length + 1) / 2;
        m_Tray.SizeDelta = m_Tray.SizeDelta with { Y = TrayHeight + LineHeight * lines };
        var restored = param.ProgressInfo.Count(info => info.CurrentProgressRate >= YellProgressComplete);
        m_RestoredCount.Value = restored > 0 ? $"そろったギフト ×{restored}" : "";
        base.Initialize(param);
    }

    /// <summary>Of many gifts only whole ones are worth a word.</summary>
    protected override string[]? PlayYellProgressVoice(ProgressRateInfo[] infos) =>
        infos.Any(info => info.CurrentProgressRate >= YellProgressComplete) ? s_CompleteVoice : null;
}
