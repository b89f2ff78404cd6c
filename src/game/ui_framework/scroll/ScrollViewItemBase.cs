namespace Quorix.UGUIExtension;

/// <summary>A cell of a `ScrollView`, as the view drives it.</summary>
public interface IScrollViewItemHandler
{
    Box RectTransform { get; }

    /// <summary>True when the cell's size follows from what it shows.</summary>
    bool UpdateData(object data);

    /// <summary>1 in the middle of the view (or at its snapping point), falling to 0 towards its beginning; from -1 to 0 on the other side.</summary>
    void UpdateByVisibleRate(float rate);
}

public interface IScrollViewItemHandler<in T>
{
    bool UpdateData(T data);
}

/// <summary>The base of cells: they show one entry of the list after another.</summary>
public abstract class ScrollViewItemBase<T> : Component, IScrollViewItemHandler, IScrollViewItemHandler<T>
{
    public Box RectTransform => Box;

    public bool UpdateData(object data) => UpdateData((T)data);

    /// <summary>True when the cell's size follows from what it shows.</summary>
    public abstract bool UpdateData(T data);

    public virtual void UpdateByVisibleRate(float rate) { }
}
