namespace Brevant.UI;

/// A number drawn with pictures of digits. It has no sign.
public interface IUINumber
{
    void Set(int number);

    /// Shows all places, zeros included, where the widget can.
    void SetDigital(int number);
}
