using Brevant;
using Brevant.Net;
using SE = SoundId.SE;

/// <summary>An item that works for a time. The robot wears it meanwhile, if the player wants that; the server knows when it ends.</summary>
public abstract class RoboUsedItem : IRoboUsedItem
{
    public enum Event
    {
        /// <summary>Both with the item. It begins to work, or begins anew.</summary>
        LoadEnd = 0,
        Expire = 1,
    }

    const string IconTimerImageName = "Icon_timer",
        DetailImageName = "Detail_Image";

    protected static UserMapAttribute? Attribute => UserManager.I.UserDataSet?.UserMapAttribute;

    /// <summary>The template of the effect that plays round the robot when the item begins to work.</summary>
    public SceneObject? UseEffRef { get; set; }

    /// <summary>The item's model on the robot; none while the robot doesn't wear it.</summary>
    public SceneObject? Model { get; private set; }

    public abstract ItemEffectType GetItemEffectType();
    public abstract EquipmentType GetEquipmentType();
    public abstract int GetModelID();
    public abstract Color GetColor();
    public abstract string GetBreakText();
    public abstract string GetUseEffAssetPath();
    public abstract SE GetEquipSE();

    /// <summary>Whether the player wants to see the item on the robot.</summary>
    public abstract bool IsEquiped { get; set; }
    public abstract int GetConsumableID();
    protected abstract DateTime EndAt { get; }

    /// <summary>How long the item still works; zero for a player who never used one.</summary>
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

    // What the item does in a battle and after it.

    public virtual void OnFocus() { }

    public virtual void OnEndUnFocus() { }
}
