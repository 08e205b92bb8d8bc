using System.Numerics;

namespace Zarn.DevTools.Toolbox.States;

public abstract partial class BaseStateMachine<TOwner, TParent>
{
    /// <summary>The base of the machine's states. Listeners can be added on any thread.</summary>
    public abstract class IBaseState
    {
        /// <summary>Raised before the state is entered, with the number of the state before it, or -1.</summary>
        public event Action<int>? BSMEnter;

        /// <summary>Raised after the state is entered, with the number of the state before it, or -1.</summary>
        public event Action<int>? BSMEntered;

        /// <summary>Raised when the state is left, with the number of the next state, or -1.</summary>
        public event Action<int>? BSMExit;

        public int StateID { get; private set; }

        /// <summary>The machine's owner.</summary>
        protected TOwner Owner { get; private set; } = default!;

        protected TParent ParentStateMachine { get; private set; } = default!;

        public abstract void OnEnter(BaseStateParams? stateParams);

        public virtual void OnFixedUpdate(float fixedDeltaTime) { }

        public virtual void OnUpdate(float deltaTime) { }

        public abstract void OnExit();

        /// <summary>Creates parameters for this state from a message; null when it has none.</summary>
        public virtual BaseStateParams? FillParams(IMessageData messageData) => null;

        /// <summary>Returns whether the state has a hit box of its own, and sets it.</summary>
        public virtual bool FillHitBoxInfo(ref Vector3 position, ref Vector3 size, ref Quaternion rotation) => false;

        /// <summary>Returns whether the state has a capsule of its own, and sets it.</summary>
        public virtual bool FillCylinderCapsuleInfo(ref Vector3 position, ref float height) => false;

        internal void Join(TOwner owner, int id, TParent parentStateMachine) =>
            (Owner, StateID, ParentStateMachine) = (owner, id, parentStateMachine);

        internal void ProcessOnBSMEnterCallback(int previousState) => BSMEnter?.Invoke(previousState);

        internal void ProcessOnBSMEnteredCallback(int previousState) => BSMEntered?.Invoke(previousState);

        internal void ProcessOnBSMExitCallback(int nextState) => BSMExit?.Invoke(nextState);
    }
}
