namespace Brevant.UI;

/// <summary>A number drawn with pictures of digits. It has no sign.</summary>
public interface IUINumber
{
    void Set(int number);

    /// <summary>Shows all places, zeros included, where the widget can.</summary>
    void SetDigital(int number);
}
