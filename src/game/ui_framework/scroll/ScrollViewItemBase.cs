namespace Quorix.UGUIExtension;

/// A cell of a `ScrollView`, as the view drives it.
public interface IScrollViewItemHandler
{
    Box RectTransform { get; }

    /// True when the cell's size follows from what it shows.
    bool UpdateData(object data);

    /// 1 in the middle of the view (or at its snapping point), falling to 0 towards its beginning; from -1 to 0 on the other side.
    void UpdateByVisibleRate(float rate);
}

public interface IScrollViewItemHandler<in T>
{
    bool UpdateData(T data);
}

/// The base of cells: they show one entry of the list after another.
public abstract class ScrollViewItemBase<T> : Component, IScrollViewItemHandler, IScrollViewItemHandler<T>
{
    public Box RectTransform => Box;

    public bool UpdateData(object data) => UpdateData((T)data);

    /// True when the cell's size follows from what it shows.
    public abstract bool UpdateData(T data);

    public virtual void UpdateByVisibleRate(float rate) { }
}
