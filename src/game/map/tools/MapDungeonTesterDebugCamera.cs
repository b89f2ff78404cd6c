/*
 * Swaps the tester's camera into a battle view and back. Focus hides the robot, puts a dummy enemy
 * in its place and hangs the camera under a new MapShootingCamera; Unfocus undoes this. The calls
 * must alternate, since a second Focus would replace the two fields that Unfocus needs for
 * clearing up.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The battle's camera, before an enemy that only stands there.</summary>
sealed class MapDungeonTesterDebugCamera(SceneObject owner, Camera camera, Transform robot)
{
    const int DummyGift = 3000001;

    /// <summary>World units.</summary>
    const float m_Distance = 11.5f,
        m_Upper = 3,
        EnemyHeight = 3.75f,
        EnemySize = 2.2f;

    MapShootingCamera? m_ShootingCamera;
    SceneObject? m_DummyEnemy;

    public void Focus()
    {
        robot.Object.ActiveSelf = false;
        m_DummyEnemy = new SceneObject("DummyEnemy", owner);
        m_DummyEnemy.Transform.Position = robot.Position + new Vector3(0, EnemyHeight, 0);
        // Turned round to face the camera, which stands behind the robot's place.
        m_DummyEnemy.Transform.Angles = robot.Angles + new Vector3(0, 180, 0);
        m_DummyEnemy.Transform.LocalScale = new Vector3(EnemySize);
        // The model may arrive after Unfocus, so the callback tests this very enemy and not
        // whatever the field holds then.
        var enemy = m_DummyEnemy;
        m_ShootingCamera = new SceneObject("ShootingCamera", owner).Add<MapShootingCamera>();
        ResourceManager
            .I.Load<SceneObject>(MapEnemy.ModelPath(DummyGift))
            .AddOwner(m_ShootingCamera)
            .ObserveSuccess(template =>
            {
                if (enemy.Exists())
                    template.Copy(enemy);
            });
        // The camera stands 11.5 back and 3 up, which is 0.75 below the enemy's origin, so it
        // looks slightly upwards.
        m_ShootingCamera.Transform.Position = robot.Position - robot.Forward * m_Distance + new Vector3(0, m_Upper, 0);
        m_ShootingCamera.Transform.LookAt(enemy.Transform.Position);
        camera.Transform.SetParent(m_ShootingCamera.Transform, keepWorldPlace: false);
        camera.Transform.LocalPosition = default;
        m_ShootingCamera.Init(camera, new EventDispatcher<EventHandlerAttribute>());
    }

    public void Unfocus()
    {
        m_DummyEnemy?.Destroy();
        // The camera is taken out first; as a child it would be destroyed along with the shooting
        // camera's object.
        camera.Transform.SetParent(owner.Transform, keepWorldPlace: false);
        m_ShootingCamera?.End();
        m_ShootingCamera?.Object.Destroy();
        robot.Object.ActiveSelf = true;
    }
}
