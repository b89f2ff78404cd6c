namespace Brevant;

/// What the player does in the room.
public abstract class MyRoomState
{
    public enum Transition
    {
        None = 0,
        Boot = 1,
        Init = 2,
        Entrance = 3,
        Edit = 4,
        Photo = 5,
        Unlock = 6,
        AR = 7,
        Change = 8,
        Help = 9,
        EditBoot = 10,
        EditIdle = 11,
        EditObjSelect = 12,
        EditObjStore = 13,
        EditObjCancel = 14,
        EditObjDecide = 15,
        EditObjRotate = 16,
        EditObjMove = 17,
        EditObjJump = 18,
        EditDeco = 19,
        EditShopList = 20,
        EditStoreList = 21,
        EditConfirm = 22,
    }
}
