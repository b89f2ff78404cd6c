/*
 * Keeps the inactive copies of a cell on a stack, from which ScrollView rents them for entries in
 * sight. Rented cells are not on the stack, so the pool knows nothing of them until they are
 * returned.
 */
namespace Quorix.UGUIExtension.Scroll;

/// <summary>Copies of one cell, used again and again.</summary>
sealed class ItemPool(SceneObject original, Box parent)
{
    readonly Stack<IScrollViewItemHandler> m_Stack = [];

    public SceneObject Original => original;

    /// <summary>The size of a cell as it lies in the list.</summary>
    public Vector2 CellSize => m_Stack.Peek().RectTransform.Size;

    /// <summary>
    /// Counts free cells only, not rented ones. At least one must be packed before CellSize is
    /// read, because Peek throws on an empty stack.
    /// </summary>
    public void PackItem(int count)
    {
        while (m_Stack.Count < count)
        {
            var copy = original.Copy(parent.Object);
            copy.ActiveSelf = false;
            m_Stack.Push(
                copy.Get<IScrollViewItemHandler>()
                    ?? throw new InvalidOperationException(
                        $"{original.Name}: a cell needs a component that is an {nameof(IScrollViewItemHandler)}"
                    )
            );
        }
    }

    public IScrollViewItemHandler Rent()
    {
        if (m_Stack.Count == 0)
        {
            EngineLog.Write(LogKind.Warning, "ScrollView stack is empty.", about: parent);
            PackItem(1);
        }
        var item = m_Stack.Pop();
        item.RectTransform.Object.ActiveSelf = true;
        return item;
    }

    public void Return(IScrollViewItemHandler item)
    {
        item.RectTransform.Object.ActiveSelf = false;
        m_Stack.Push(item);
    }

    /// <summary>
    /// Reaches only cells on the stack, so ScrollView returns the rented ones before it changes
    /// pools.
    /// </summary>
    public void DestroyAll()
    {
        while (m_Stack.TryPop(out var item))
            item.RectTransform.Object.Destroy();
    }
}
