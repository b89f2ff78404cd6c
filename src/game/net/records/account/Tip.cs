namespace Brevant.Net;

/// <summary>A loading tip.</summary>
[Serializable]
[InTable("tips", "Id Priority")]
public class Tip
{
    public long Id;
    public string AssetId;
    public TipTransitionCategory[] TransitionCategories;
    public long Priority;
    public bool HasDisplayedAsPreferred;
    public DateTime? StartAt;
    public DateTime? EndAt;

    /// <summary>Returns whether the tip can appear now, on a transition of this kind. `EndAt` itself still counts.</summary>
    public bool IsShow(TipTransitionCategory category)
    {
        var now = TimeManager.I.CurrentTime;
        return !(StartAt > now) && !(EndAt < now) && TransitionCategories?.Contains(category) == true;
    }
}

public enum TipTransitionCategory
{
    Home = 1,
    Map = 2,
    Live = 3,
    Room = 4,
}
