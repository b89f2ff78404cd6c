using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>What the player does in the room. A state hears events of the scene only while it is active.</summary>
public abstract class MyRoomState : State<AppGameScene>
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

    /// <summary>The message by which it is entered.</summary>
    public Transition State { get; private set; }
    protected IDispatcher Dispatcher { get; private set; }
    protected new MyRoomScene Owner => (MyRoomScene)base.Owner;

    public void SetState(Transition state) => State = state;

    public void SetDispatcher(IDispatcher dispatcher) => Dispatcher = dispatcher;

    /// <summary>What greets the player comes at home and while he furnishes. All else needs the room for itself.</summary>
    bool IsOpenToNotices => State is < Transition.Photo or > Transition.Help;

    protected sealed override void Start()
    {
        Dispatcher.Bind(this);
        if (!IsOpenToNotices)
            Dispatcher.Dispatch(NoticeController.ReceiveEvent.Pause);
        OnStart();
    }

    protected sealed override void Finish()
    {
        OnFinish();
        if (!IsOpenToNotices)
            Dispatcher.Dispatch(NoticeController.ReceiveEvent.Resume);
        Dispatcher.Unbind(this);
    }

    protected virtual void OnStart() { }

    protected virtual void OnFinish() { }

    protected virtual void OnARChangeOn() { }

    protected virtual void OnARChangeOff() { }

    /// <summary>Returns whether the state handles the back key instead of a screen.</summary>
    public virtual bool CheckEscape() => false;

    public virtual void OnEscape() { }

    /// <summary>Requests a change of state from outside. States in which that isn't possible ignore it.</summary>
    public virtual void DispatchState(Transition transition) { }

    [EventHandler(MyRoomARController.Event.Setup)]
    public void ARChangeOnEvent() => OnARChangeOn();

    [EventHandler(MyRoomARController.Event.Finish)]
    public void ARChangeOffEvent() => OnARChangeOff();
}

/// <summary>A step within another state.</summary>
public abstract class MyRoomState<T> : MyRoomState
    where T : MyRoomState
{
    protected T ParentState { get; private set; }

    public void SetParentState(T parent) => ParentState = parent;
}
