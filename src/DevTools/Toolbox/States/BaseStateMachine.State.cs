using System.Numerics;

namespace Zarn.DevTools.Toolbox.States;

public abstract partial class BaseStateMachine<TOwner, TParent>
{
    /// <summary>What every state of the machine derives from. Callbacks may be added on any thread.</summary>
    public abstract class IBaseState
    {
        /// <summary>Before the state is entered, with the number of the one before it or -1.</summary>
        public event Action<int>? BSMEnter;

        /// <summary>After the state is entered, with the number of the one before it or -1.</summary>
        public event Action<int>? BSMEntered;

        /// <summary>When the state is left, with the number of the one after it or -1.</summary>
        public event Action<int>? BSMExit;

        public int StateID { get; private set; }

        /// <summary>The machine's owner when the state was registered.</summary>
        protected TOwner Owner { get; private set; } = default!;

        protected TParent ParentStateMachine { get; private set; } = default!;

        public abstract void OnEnter(BaseStateParams? stateParams);

        public virtual void OnFixedUpdate(float fixedDeltaTime) { }

        public virtual void OnUpdate(float deltaTime) { }

        public abstract void OnExit();

        /// <summary>The parameters that a message holds for this state, if any.</summary>
        public virtual BaseStateParams? FillParams(IMessageData messageData) => null;

        /// <summary>True when the state has a hit box of its own and has filled it in.</summary>
        public virtual bool FillHitBoxInfo(ref Vector3 position, ref Vector3 size, ref Quaternion rotation) => false;

        /// <summary>True when the state has a capsule of its own and has filled it in.</summary>
        public virtual bool FillCylinderCapsuleInfo(ref Vector3 position, ref float height) => false;

        internal void Join(TOwner owner, int id, TParent parentStateMachine) =>
            (Owner, StateID, ParentStateMachine) = (owner, id, parentStateMachine);

        internal void ProcessOnBSMEnterCallback(int previousState) => BSMEnter?.Invoke(previousState);

        internal void ProcessOnBSMEnteredCallback(int previousState) => BSMEntered?.Invoke(previousState);

        internal void ProcessOnBSMExitCallback(int nextState) => BSMExit?.Invoke(nextState);
    }
}
