namespace Brevant.Net;

/// <summary>A level before and after.</summary>
[Serializable]
public class LevelUp
{
    public int Id;
    public ExpGauge Before;
    public ExpGauge After;
    public int[] InnerExps;

    public bool IsLevelUp => After.Level > Before.Level;

    public int GetExp() => After.Exp - Before.Exp;
}
