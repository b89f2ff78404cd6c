namespace Brevant.Net;

/// A loading tip.
[Serializable]
public class Tip
{
    public long Id;
    public string AssetId;
    public TipTransitionCategory[] TransitionCategories;
    public long Priority;
    public bool HasDisplayedAsPreferred;
    public DateTime? StartAt;
    public DateTime? EndAt;
}

public enum TipTransitionCategory { Home = 1, Map = 2, Live = 3, Room = 4 }
