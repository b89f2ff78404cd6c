namespace Brevant;

/// <summary>An item that the robot wears for as long as it works, as screens show it.</summary>
public interface IRoboUsedItem
{
    TimeSpan GetRemain();
    int GetConsumableID();
    int GetModelID();
    Color GetColor();
    string GetBreakText();
    string GetName();
    string GetDescription();

    /// <summary>A path and the name of a picture there.</summary>
    (string Path, string Name) GetIconAssetPath();
    (string Path, string Name) GetDetailImgAssetPath();
}
