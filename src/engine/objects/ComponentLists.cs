namespace Engine;

/// <summary>Lists for work that hooks may interrupt with more of the same, so that nothing is allocated for it.</summary>
internal static class ComponentLists
{
    static readonly Stack<List<Component>> Free = [];

    public static List<Component> Borrow() => Free.TryPop(out var list) ? list : [];

    public static void GiveBack(List<Component> list)
    {
        list.Clear();
        Free.Push(list);
    }
}
