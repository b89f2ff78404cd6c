namespace Engine;

/// <summary>Everything below it sorts as one.</summary>
public sealed class SortingGroup : Component
{
    public string SortingLayer { get; set; } = "";
    public int SortingOrder { get; set; }

    /// <summary>0 for what is in no group.</summary>
    internal static ulong KeyFor(Component thing, DrawList list)
    {
        if (
            Running<SortingGroup>.All.Count == 0
            || thing.Object.GetInParents<SortingGroup>() is not { Enabled: true } group
        )
            return 0;
        return list.GroupKey(SortingLayers.Find(group.SortingLayer), group.SortingOrder, group.Transform.Position);
    }
}
