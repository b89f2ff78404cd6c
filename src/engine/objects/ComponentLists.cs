namespace Engine;

/// <summary>A pool of lists for loops over components. Hooks may start further loops meanwhile, so one list isn't enough.</summary>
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
