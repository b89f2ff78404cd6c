/*
 * Loads the effect templates and keeps them for the other room effects, which copy them. Load
 * starts every request and notes its future, and Setup then waits for those futures. Each template
 * lands in its property when its own load succeeds, so Load must be called first and Setup
 * finished before anything copies one.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The templates of the room's effects, loaded once for each scene.</summary>
public class MyRoomEffectManager : Singleton<MyRoomEffectManager>
{
    const string Folder = "MyRoom/Effect/MyRoom_";

    /// <summary>
    /// Filled by the private Load and walked through by Setup.
    /// </summary>
    readonly List<IFuture> m_Loads = [];

    /// <summary>
    /// This and the templates below are unset until their loads succeed. They are meant to be
    /// copied: MyRoomFloorEffect and MyRoomObjectMarkerEffect each attach a copy of their own.
    /// </summary>
    public SceneObject CharacterSetEffect { get; set; }
    public SceneObject ObjectSetEffect { get; set; }
    public SceneObject ObjectSetHorizonEffect { get; set; }
    public SceneObject ObjectSetWallEffect { get; set; }
    public SceneObject ObjectStoreEffect { get; set; }
    public SceneObject CharacterMarkerEffect { get; set; }
    public SceneObject ObjectMarkerEffect { get; set; }
    public SceneObject ObjectDisableMarkerEffect { get; set; }
    public SceneObject ObjectUnderMarkerEffect { get; set; }
    public SceneObject FloorTileChangeEffect { get; set; }
    public SceneObject FloorWallChangeEffect { get; set; }
    public SceneObject FloorLockEffect { get; set; }
    public SceneObject FloorUnlockEffect { get; set; }
    public SceneObject ObjectBGEffect { get; set; }

    /// <summary>Loads all templates at once; `Setup` waits for them.</summary>
    public void Load()
    {
        Load("Character", effect => CharacterSetEffect = effect);
        Load("Set", effect => ObjectSetEffect = effect);
        Load("Set_HorizonEffect", effect => ObjectSetHorizonEffect = effect);
        Load("Set_WallEffect", effect => ObjectSetWallEffect = effect);
        Load("SetAway", effect => ObjectStoreEffect = effect);
        Load("SetCharacter_Horizon", effect => CharacterMarkerEffect = effect);
        Load("Choice", effect => ObjectMarkerEffect = effect);
        Load("Impossible", effect => ObjectDisableMarkerEffect = effect);
        Load("OtherSet_Horizon", effect => ObjectUnderMarkerEffect = effect);
        Load("Tile_Change_01", effect => FloorTileChangeEffect = effect);
        Load("Wall_Change_01", effect => FloorWallChangeEffect = effect);
        Load("Reduction", effect => FloorLockEffect = effect);
        Load("Extension", effect => FloorUnlockEffect = effect);
        Load("ObjectBG", effect => ObjectBGEffect = effect);
    }

    /// <summary>
    /// A coroutine that yields the futures one by one in the order they were added. Called before
    /// Load it finds an empty list and ends at once.
    /// </summary>
    public IEnumerator Setup()
    {
        foreach (var load in m_Loads)
            yield return load.WaitForCompletion();
    }

    /// <summary>
    /// The name completes the path, so "Set" loads MyRoom/Effect/MyRoom_Set. The setter runs only
    /// on success; after a failure the property stays as it was.
    /// </summary>
    void Load(string name, Action<SceneObject> store) =>
        m_Loads.Add(ResourceManager.I.Load<SceneObject>(Folder + name).AddOwner(this).ObserveSuccess(store));
}
