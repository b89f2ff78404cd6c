using Brevant;
using Brevant.Net;
using SE = SoundId.SE;

/// An item that works for a time. The robot wears it meanwhile, if the player wants that; the server knows when it ends.
public abstract class RoboUsedItem : IRoboUsedItem
{
    public enum Event
    {
        /// Both with the item. It works from now on, or from now on again.
        LoadEnd = 0,
        Expire = 1,
    }

    const string IconTimerImageName = "Icon_timer",
        DetailImageName = "Detail_Image";

    protected static UserMapAttribute? Attribute => UserManager.I.UserDataSet?.UserMapAttribute;

    /// What shines round the robot for a moment when it begins.
    public SceneObject? UseEffRef { get; set; }

    /// What the robot wears of it, once it does.
    public SceneObject? Model { get; private set; }

    public abstract ItemEffectType GetItemEffectType();
    public abstract EquipmentType GetEquipmentType();
    public abstract int GetModelID();
    public abstract Color GetColor();
    public abstract string GetBreakText();
    public abstract string GetUseEffAssetPath();
    public abstract SE GetEquipSE();

    /// The player wants to see it on the robot.
    public abstract bool IsEquiped { get; set; }
    public abstract int GetConsumableID();
    protected abstract DateTime EndAt { get; }

    /// Zero for somebody who never used one.
    public TimeSpan GetRemain() =>
        GetConsumableID() > 0 && EndAt - TimeManager.I.CurrentTime is var left && left > TimeSpan.Zero
            ? left
            : TimeSpan.Zero;

    ConsumableItem? Item => MasterDataManager.I.FindConsumableItem(GetConsumableID());

    public string GetName() => Item?.Name ?? "";

    public string GetDescription() => Item?.Description ?? "";

    string PicturePath => CommonItem.GetItemIconExternalPath(CommonItemType.ConsumableItem, GetConsumableID(), 0);

    public (string Path, string Name) GetIconAssetPath() => (PicturePath, IconTimerImageName);

    public (string Path, string Name) GetDetailImgAssetPath() => (PicturePath, DetailImageName);

    public virtual void SetModel(SceneObject? model) => Model = model;

    // A battle begins, ends, and is over.

    public virtual void OnFocus() { }

    public virtual void OnEndUnFocus() { }
}
