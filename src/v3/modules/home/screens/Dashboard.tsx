import { Layout } from '@/components/Layout';

/** The home: what the customer owns, how it moved and what he can do next. */
export default function Dashboard() {
  return <Layout keyboardAvoidingViewEnabled={false} />;
}
